namespace Grimhold.Engine;

/// <summary>
/// One use of a template file: which values the file's parameters have, and which names are its own. Names written in a file are seen
/// by the components of that file, and by those of a template that is built on it; nobody else trips over them.
/// </summary>
sealed class Expansion(TemplateFile file)
{
    readonly Dictionary<string, (string Text, Expansion From, TemplateElement Writer)> given = [];

    public TemplateFile File => file;

    /// <summary>The use of the frame that this template's root is made from.</summary>
    public Expansion? Base;

    /// <summary>
    /// The element whose children go where the file says &lt;slot/&gt;. FillingOf is the use of the template in which it is written,
    /// and Slots are those that the file has.
    /// </summary>
    public TemplateElement? Filling;
    public Expansion? FillingOf;
    public readonly HashSet<string> Slots = [];

    /// <summary>The node that this use makes.</summary>
    public Node? Root;

    /// <summary>The number of this copy, from 1, inside of an element with a count.</summary>
    public int Number = 1;

    public void Give(string parameter, string text, Expansion from, TemplateElement writer) => given[parameter] = (text, from, writer);

    /// <summary>Puts its {parameters} into a text; throws a FormatException for an unknown one.</summary>
    public string Fill(string text)
    {
        int open = text.IndexOf('{');
        if (open < 0) return text;
        var filled = new System.Text.StringBuilder(text.Length + 16);
        int at = 0;
        for (; open >= 0; open = text.IndexOf('{', at))
        {
            int close = text.IndexOf('}', open);
            if (close < 0) break;
            filled.Append(text, at, open - at);
            var inside = text[(open + 1)..close];
            if (inside.Length > 0 && inside.All(char.IsDigit)) filled.Append('{').Append(inside).Append('}'); // {0} of a text
            else filled.Append(inside.All(char.IsLetterOrDigit) ? Parameter(inside) : Arithmetic.Solve(inside, Parameter));
            at = close + 1;
        }
        return filled.Append(text, at, text.Length - at).ToString();
    }

    string Parameter(string name)
    {
        if (name == "n") return Number.ToString();
        if (given.TryGetValue(name, out var value)) return value.Text;
        if (file.Parameters.TryGetValue(name, out var usual)) return Fill(usual);
        throw new FormatException($"there is no parameter \"{name}\"{Nearest.Hint(name, file.Parameters.Keys)}");
    }

    /// <summary>
    /// The use of a template to which a name belongs. A name that the user of this template gave by a parameter is the user's own.
    /// </summary>
    public Expansion OwnerOf(string name) => Given(name)?.From ?? this;

    /// <summary>
    /// The element in which a value is written out, and so where a mistake in it is mended: at the user, if it came by a parameter, also
    /// as a part of a longer name such as "ui/{icon}".
    /// </summary>
    public TemplateElement WriterOf(string value, TemplateElement at)
    {
        int open = value.IndexOf('{');
        if (open < 0) return at;
        int close = value.IndexOf('}', open);
        return close > open ? Given(value[open..(close + 1)])?.Writer ?? at : at;
    }

    (string Text, Expansion From, TemplateElement Writer)? Given(string text) =>
        text is ['{', .. var parameter, '}'] && given.TryGetValue(parameter, out var value) ? value : null;

    public bool Sees(Expansion? other)
    {
        for (var e = this; e != null; e = e.Base)
            if (ReferenceEquals(e, other)) return true;
        return false;
    }
}
