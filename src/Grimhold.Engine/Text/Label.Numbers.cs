using System.Runtime.CompilerServices;

namespace Grimhold.Engine;

/// <summary>The part of a label that shows numbers: they are kept as letters in place, and drawn from ready digits.</summary>
public sealed partial class Label
{
    const float Steady = 0.62f; // cells of running clocks and counters, in sizes
    const int Longest = 24;

    static readonly char[] writing = new char[256];
    static int written;

    char[]? number;
    int numberLength;

    ReadOnlySpan<char> Number => number.AsSpan(0, numberLength);
    bool IsNumber => numberLength > 0 && Look != TextLook.Title;

    /// <summary>Shows a text without making garbage: label.Write($"{hp}/{most}").</summary>
    public void Write([InterpolatedStringHandlerArgument("")] ref LabelWriter text)
    {
        var now = writing.AsSpan(0, written);
        if (numberLength > 0 ? Number.SequenceEqual(now) : this.text.AsSpan().SequenceEqual(now)) return;
        showsTerm = false;
        sentence = null;
        if (TakeNumber(now)) Node?.Changed();
        else Text = KnownTexts.Of(now);
    }

    internal void Begin() => written = 0;

    internal void Append(ReadOnlySpan<char> more)
    {
        more = more[..Math.Min(more.Length, writing.Length - written)];
        more.CopyTo(writing.AsSpan(written));
        written += more.Length;
    }

    bool TakeNumber(ReadOnlySpan<char> value)
    {
        numberLength = 0;
        if (value.Length is 0 or > Longest || !Digit.IsNumber(value)) return false;
        value.CopyTo(number ??= new char[Longest]);
        numberLength = value.Length;
        return true;
    }

    /// <summary>The distance from this letter to the next, and how far in it stands, for a size of 1.</summary>
    static float Step(Face face, char letter, bool isSteady, out float inset)
    {
        float width = face.WidthOf(letter);
        bool isCell = isSteady && char.IsAsciiDigit(letter);
        inset = isCell ? (Steady - width) / 2 : 0;
        return isCell ? Steady : width;
    }

    /// <summary>The width of the number for a size of 1.</summary>
    float NumberWidth
    {
        get
        {
            if (Fonts.Digits is not { } face) return 0;
            bool isSteady = IsSteady || Number.Contains(':');
            float width = 0;
            foreach (char c in Number) width += Step(face, c, isSteady, out _);
            return width;
        }
    }

    float NumberScale => ScaleFor(NumberWidth * FontSize);

    /// <summary>How much smaller than asked a number is to fit its box. It goes in steps: each size has digits of its own.</summary>
    float ScaleFor(float width) =>
        AutoSize && Room.X is > 0 and var room && width > room ? MathF.Max(1, MathF.Floor(room / width * 20)) / 20 : 1;

    /// <summary>
    /// The size whose digits are drawn for a number of so many pixels. Numbers that grow or shrink share the digits of a few sizes,
    /// two to each doubling, and are never drawn larger than those.
    /// </summary>
    static float NextSize(float pixels)
    {
        float size = 16;
        while (size < pixels) size *= MathF.Sqrt(2);
        return size;
    }

    void DrawNumber(Painter to, in Affine m, float scale)
    {
        if (Fonts.Digits is not { } face) return;
        bool isSteady = IsSteady || Number.Contains(':');
        // made: in pixels
        float width = NumberWidth, size = FontSize * ScaleFor(width * FontSize), unit = Unit, made = size * Settle(to, scale);
        var block = Block(new Vector2(width, TextLayout.Pitch) * size);
        var start = new Vector2(block.X, block.Top - (TextLayout.Pitch / 2 + 0.35f) * size * unit);
        bool fits = MathF.Abs(size * scale - made) < 0.01f * made, isCrisp = fits && IsUpright(m);
        if (!fits) made = MathF.Min(NextSize(size * scale), LargestLetters);
        float pixel = size * unit / made; // of a digit, in the node's own frame
        var fill = Letters ?? (Look == TextLook.Page ? TextBrush.Wood : Color.White);
        var (shade, letters) = (to.Mix(new(255, 255, 255, (int)Tint.A)), to.Mix(new(fill.R, fill.G, fill.B, Tint.A)));
        for (int pass = Look == TextLook.Page ? 1 : 0; pass < 2; pass++)
        {
            float x = 0;
            foreach (char c in Number)
            {
                float step = Step(face, c, isSteady, out float inset);
                var own = start + new Vector2((x + inset) * size * unit, 0);
                x += step;
                if (c == ' ') continue;
                var at = m.Apply(own);
                float part = isCrisp ? at.X - MathF.Floor(at.X) : 0;
                var digit = Digit.Of(face, c, made, part, Look, isOutline: pass == 0);
                if (to.Atlas.CellOf(digit) is not { } cell) continue;
                if (isCrisp)
                    to.Upright(cell, new(MathF.Floor(at.X) - digit.OriginX, MathF.Round(at.Y) - digit.OriginY), digit.Size,
                        pass == 0 ? shade : letters, Overlay);
                else
                {
                    var corner = own + new Vector2(-digit.OriginX, digit.OriginY - digit.Size.Y) * pixel;
                    to.Quad(cell, m, corner, corner + digit.Size * pixel, pass == 0 ? shade : letters, Overlay);
                }
            }
        }
    }
}
