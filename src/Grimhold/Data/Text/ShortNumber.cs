/*
 * Picks a unit by the number's size and writes the number divided by it, with at most two decimals
 * and the unit's letter. From 1e12 on, OstrelHelper.TrySci writes it instead. Both ToString forms
 * go through TryFormat, so a string reads the same as a label.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>
/// A number as players read it: 999.5, 1.5K, 1.23M, 2B, then 1.50e+12. Labels take it without making garbage:
/// label.Write($"{new ShortNumber(damage)}!").
/// </summary>
public readonly record struct ShortNumber(double Value) : ISpanFormattable
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public bool TryFormat(Span<char> destination, out int charsWritten, ReadOnlySpan<char> format = default,
        IFormatProvider? provider = null)
    {
        // A negative number changes its unit just past the boundary: 1000 is "1K", but -1000
        // counts as slightly less than 1e3 and stays "-1000".
        double size = Value < 0 ? Math.BitDecrement(-Value) : Value;
        var (unit, letter) = size switch
        {
            < 1e3 => (1, ""),
            < 1e6 => (1e3, "K"),
            < 1e9 => (1e6, "M"),
            < 1e12 => (1e9, "B"),
            _ => (0.0, "")
        };
        // NaN fails each comparison above, so it comes here, too.
        if (unit == 0) return OstrelHelper.TrySci(Value, 3, destination, out charsWritten);
        if (!(Value / unit).TryFormat(destination, out charsWritten, "0.##", culture) || !letter.TryCopyTo(destination[charsWritten..]))
            return false;
        charsWritten += letter.Length;
        return true;
    }

    public string ToString(string? format, IFormatProvider? provider)
    {
        Span<char> text = stackalloc char[64];
        return TryFormat(text, out int length) ? new(text[..length]) : OstrelHelper.Sci(Value, 3);
    }

    public override string ToString() => ToString(null, null);
}
