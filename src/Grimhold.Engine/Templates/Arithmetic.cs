/*
 * Evaluates an expression while reading it, without building a tree. Solve starts at Sum, which
 * calls Product, which calls One, and One goes back to Sum for brackets and for the arguments of
 * min and max; this nesting makes * and / bind tighter than + and -. They share the position in
 * the text, which only moves forward. Names get their values through the parameter callback.
 */
using System.Globalization;

namespace Grimhold.Engine;

/// <summary>
/// Reckons what stands in the braces of a template if it is more than a name: {size.y * 11 / 56}, {min(width - 190, 820)}.
/// </summary>
ref struct Arithmetic(ReadOnlySpan<char> text, Func<string, string> parameter)
{
    readonly ReadOnlySpan<char> text = text;
    int at;

    public static string Solve(string text, Func<string, string> parameter)
    {
        var a = new Arithmetic(text, parameter);
        float value = a.Sum();
        // Sum stops at the first character it can't use, so a leftover such as the 3 in "2 3" is
        // caught here.
        if (a.Next() != '\0') throw new FormatException($"\"{text}\" can't be reckoned");
        return MathF.Round(value, 3).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Skips spaces and peeks at the next character without taking it; '\0' means the end.
    /// </summary>
    char Next()
    {
        while (at < text.Length && text[at] == ' ') at++;
        return at < text.Length ? text[at] : '\0';
    }

    bool Take(char c)
    {
        if (Next() != c) return false;
        at++;
        return true;
    }

    /// <summary>
    /// Works from left to right: "10 - 4 - 3" gives 6, then 3.
    /// </summary>
    float Sum()
    {
        float value = Product();
        while (true)
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
    }

    float Product()
    {
        float value = One();
        while (true)
            if (Take('*')) value *= One();
            else if (Take('/')) value /= One();
            else return value;
    }

    float One()
    {
        if (Take('-')) return -One();
        if (Take('('))
        {
            float inside = Sum();
            return Take(')') ? inside : throw Wrong();
        }
        Next();
        int from = at;
        while (at < text.Length && (char.IsLetterOrDigit(text[at]) || text[at] is '.' or '_')) at++;
        var word = text[from..at].ToString();
        if (word.Length == 0) throw Wrong();
        if (!char.IsLetter(word[0])) return Values.Number(word);
        // Without a bracket behind it, min or max is looked up as a parameter.
        if (word is "min" or "max" && Take('('))
        {
            float a = Sum(), b = Take(',') ? Sum() : throw Wrong();
            if (!Take(')')) throw Wrong();
            return word == "min" ? Math.Min(a, b) : Math.Max(a, b);
        }
        // "size.y" is the second number of "330 56".
        if (word.EndsWith(".x") || word.EndsWith(".y")) return Values.Number(Values.Items(parameter(word[..^2]))[word[^1] == 'x' ? 0 : ^1]);
        return Values.Number(parameter(word));
    }

    readonly FormatException Wrong() => new($"\"{text}\" can't be reckoned");
}
