/*
 * Splits a tagged text into parts of one style each, with icons as parts of their own. Read walks
 * from one angle bracket to the next, lets Split take the tag apart and Apply work out the new
 * style, and keeps a stack of the styles to return to. A tag that can't be understood is left in
 * the text as plain characters.
 */
using System.Globalization;

namespace Grimhold.Engine;

/// <summary>How a stretch of a text looks. Size in design pixels; colour none: the label's own.</summary>
readonly record struct TextStyle(float Size, Color? Colour = null, bool IsBold = false, bool IsStruck = false, float Rise = 0);

/// <summary>A stretch of a text in one style, or an icon.</summary>
readonly record struct TextPart(string Text, TextStyle Style, int Icon = -1);

/// <summary>
/// Reads the tags b, color, s, sup, size and &lt;sprite=n&gt; of a text. An open tag runs to the end; an unknown one is shown.
/// </summary>
static class TextTags
{
    /// <summary>
    /// The tags that may be closed, which must match those that Apply opens. An icon opens nothing,
    /// so a closing sprite tag is shown as text.
    /// </summary>
    static readonly string[] names = ["b", "color", "s", "sup", "size"];

    public static List<TextPart> Read(string text, float size)
    {
        var parts = new List<TextPart>();
        // Each entry keeps the style from before its tag, so closing restores it whole.
        var open = new List<(string Name, TextStyle Before)>();
        var style = new TextStyle(size);
        int from = 0;
        for (int at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            var (name, value) = Split(text[(at + 1)..end]);
            bool closes = name.StartsWith('/');
            TextStyle next = style;
            int icon = -1;
            if (closes)
            {
                // Leaving "from" where it is keeps the tag in the text. The search goes on just
                // behind its bracket, so in "a<x<b>c" the inner tag still works and "a<x" is
                // shown.
                if (!names.Contains(name[1..])) continue;
                // Closing a tag also ends those opened inside it: in "<b>x<s>y</b>z" the z is
                // neither bold nor struck. A known closing tag that matches nothing open is
                // dropped from the text.
                int index = open.FindLastIndex(o => o.Name == name[1..]);
                if (index >= 0)
                {
                    next = open[index].Before;
                    open.RemoveRange(index, open.Count - index);
                }
            }
            else if (name == "sprite")
            {
                if (!int.TryParse(value, CultureInfo.InvariantCulture, out icon) || icon < 0) continue;
            }
            else
            {
                if (Apply(name, value, style, size) is not { } changed) continue;
                open.Add((name, style));
                next = changed;
            }
            // The text before the tag still has the old style, so it must be added before the icon
            // and before the style changes.
            if (at > from) parts.Add(new(text[from..at], style));
            if (icon >= 0) parts.Add(new("", style, icon));
            style = next;
            from = end + 1;
            at = end;
        }
        if (from < text.Length) parts.Add(new(text[from..], style));
        return parts;
    }

    static (string Name, string Value) Split(string tag)
    {
        int equals = tag.IndexOf('=');
        return equals < 0 ? (tag.ToLowerInvariant(), "") : (tag[..equals].ToLowerInvariant(), tag[(equals + 1)..].Trim('"', '\''));
    }

    /// <summary>
    /// None means the tag is shown. A percentage counts from the label's size, not the current one:
    /// 50% of 40 is 20 at any depth. Nested sup tags add up: 100 becomes 60 raised by 32, then 36
    /// raised by 51.2.
    /// </summary>
    static TextStyle? Apply(string name, string value, in TextStyle s, float size) => (name, value) switch
    {
        ("b", "") => s with { IsBold = true },
        ("s", "") => s with { IsStruck = true },
        ("sup", "") => s with { Size = s.Size * 0.6f, Rise = s.Rise + s.Size * 0.32f },
        ("color", _) when ColourOf(value) is { } colour => s with { Colour = colour },
        ("size", _) when float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out float n) && n > 0 =>
            s with { Size = value.EndsWith('%') ? size * n / 100 : n },
        _ => null,
    };

    static Color? ColourOf(string s) => s.ToLowerInvariant() switch
    {
        "white" => new(255, 255, 255),
        "black" => new(27, 18, 50),
        "grey" or "gray" => new(180, 184, 210),
        "red" => new(238, 68, 80),
        "orange" => new(255, 138, 43),
        "yellow" => new(255, 210, 74),
        "green" => new(126, 217, 72),
        "blue" or "lightblue" => new(94, 184, 255),
        "purple" or "magenta" => new(176, 122, 224),
        "cyan" => new(95, 224, 196),
        _ => Colors.TryParse(s),
    };
}
