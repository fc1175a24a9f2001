/*
 * Collects the pieces of an interpolated string in the one buffer that labels share. The
 * constructor empties it, the appends fill it in order, and Label.Write then reads it, so no other
 * writer may start in between.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Grimhold.Engine;

/// <summary>Lets a label take a text piece by piece, so that label.Write($"{hp}/{most}") makes no garbage.</summary>
[InterpolatedStringHandler]
public readonly ref struct LabelWriter
{
    readonly Label label;

    public LabelWriter(int literals, int holes, Label label)
    {
        this.label = label;
        label.Begin();
    }

    public void AppendLiteral(string text) => label.Append(text);
    public void AppendFormatted(string? text) => label.Append(text);
    public void AppendFormatted(ReadOnlySpan<char> text) => label.Append(text);

    public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
    {
        Span<char> room = stackalloc char[64];
        // What needs more than 64 characters takes the slower way through a new string.
        label.Append(value.TryFormat(room, out int length, format, CultureInfo.InvariantCulture) ? room[..length]
            : value.ToString(format, CultureInfo.InvariantCulture));
    }
}
