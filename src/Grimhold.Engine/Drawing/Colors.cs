/*
 * Converts colours to and from hex text; Parse relies on TryParse and throws where that returns
 * null.
 */
using System.Globalization;

namespace Grimhold.Engine;

/// <summary>Reads and writes colours as text: "#rrggbb" or "#rrggbbaa".</summary>
public static class Colors
{
    public static Color Parse(string text) =>
        TryParse(text) ?? throw new FormatException($"\"{text}\" is no colour like \"#ffcc00\"");

    public static Color? TryParse(string text)
    {
        if (text.Length is not (7 or 9) || text[0] != '#'
            || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return null;
        // Six digits gain an opaque alpha as the lowest byte, so both lengths unpack alike:
        // "#ffcc00" becomes 0xffcc00ff.
        if (text.Length == 7) value = value << 8 | 255;
        return new Color((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    public static string Text(Color c) => c.A == 255 ? $"#{c.R:x2}{c.G:x2}{c.B:x2}" : $"#{c.R:x2}{c.G:x2}{c.B:x2}{c.A:x2}";
}
