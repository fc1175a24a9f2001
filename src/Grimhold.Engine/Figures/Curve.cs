using System.Globalization;

namespace Grimhold.Engine;

/// <summary>
/// A value over time, written as keys: the time in percent, a sign for how to get there, and the value ("0:0 46>12 100:0").
///   :  smooth; passes on without a stop, never beyond the values    >  ever faster    &lt;  fast at first
///   =  even    |  not at all, then a jump                           )  as &lt;, for XML, where that can't stand
/// </summary>
sealed class Curve(Curve.Key[] keys)
{
    const string Ways = ":><=|)";

    public readonly record struct Key(float At, char Way, float Value);

    public static Curve Read(ReadOnlySpan<string> words)
    {
        if (words.Length == 0) throw new FormatException("there are no keys");
        var keys = new Key[words.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            int sign = words[i].IndexOfAny([.. Ways]);
            if (sign < 1) throw new FormatException($"\"{words[i]}\" is no key: time in percent, one of {Ways}, value");
            keys[i] = new(Percent(words[i][..sign]), words[i][sign], Number(words[i][(sign + 1)..]));
            if (i > 0 && keys[i].At <= keys[i - 1].At) throw new FormatException($"\"{words[i]}\" does not come after \"{words[i - 1]}\"");
        }
        return new(keys);
    }

    public static float Percent(string word) =>
        Number(word) is var n and >= 0 and <= 100 ? n : throw new FormatException($"\"{word}\" lies outside 0 to 100");

    public static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float n) && float.IsFinite(n) ? n
            : throw new FormatException($"\"{word}\" is no number");

    /// <summary>The value at a time from 0 to 100. A loop goes on from its last key to its first.</summary>
    public float Value(float at, bool loop)
    {
        int to = 0; // the key on the way, counted on into the next round
        while (to < keys.Length && keys[to].At <= at) to++;
        if (!loop && to == 0) return keys[0].Value;
        if (!loop && to == keys.Length) return keys[^1].Value;
        float begin = At(to - 1), length = At(to) - begin, t = (at - begin) / length;
        float a = Of(to - 1).Value, b = Of(to).Value;
        switch (Of(to).Way)
        {
            case '|': return a;
            case '=': return a + (b - a) * t;
            case '>': return a + (b - a) * t * t * t;
            case '<' or ')': return b + (a - b) * (1 - t) * (1 - t) * (1 - t);
        }
        float slopeA = Slope(to - 1, loop) * length, slopeB = Slope(to, loop) * length, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a + (t3 - 2 * t2 + t) * slopeA + (3 * t2 - 2 * t3) * b + (t3 - t2) * slopeB;
    }

    Key Of(int i) => keys[(i % keys.Length + keys.Length) % keys.Length];
    float At(int i) => Of(i).At + 100 * (int)MathF.Floor((float)i / keys.Length);

    /// <summary>
    /// The slope of the curve at a key: flat at every turning point, else between the slopes on both sides:
    /// smooth, and never beyond the keys.
    /// </summary>
    float Slope(int i, bool loop)
    {
        if (!loop && (i <= 0 || i >= keys.Length - 1) || Of(i).Way != ':' || Of(i + 1).Way != ':') return 0;
        float a = (Of(i).Value - Of(i - 1).Value) / (At(i) - At(i - 1)), b = (Of(i + 1).Value - Of(i).Value) / (At(i + 1) - At(i));
        return a * b is > 0 and < float.PositiveInfinity ? 2 * a * b / (a + b) : 0;
    }
}
