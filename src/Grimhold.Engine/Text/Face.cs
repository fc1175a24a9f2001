using HarfBuzzSharp;
using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>A font file: which letters it has, how they stand to each other, and their shapes.</summary>
sealed class Face
{
    const int Units = 1000; // shaped at this size, measured in parts of it

    /// <summary>Figures as high as capitals: in the titles' font the nought of a stage 10 would be taken for a letter.</summary>
    static readonly Feature highFigures = Feature.Parse("lnum");

    readonly Font font;
    readonly Dictionary<string, Word> words = [];

    public SKTypeface Typeface { get; }

    public Face(byte[] file)
    {
        Typeface = SKTypeface.FromData(SKData.CreateCopy(file)) ?? throw new InvalidDataException("not a font");
        var memory = System.Runtime.InteropServices.Marshal.AllocHGlobal(file.Length); // fonts stay until the program ends
        System.Runtime.InteropServices.Marshal.Copy(file, 0, memory, file.Length);
        font = new(new HarfBuzzSharp.Face(new Blob(memory, file.Length, MemoryMode.ReadOnly), 0));
        font.SetScale(Units, Units);
        font.SetFunctionsOpenType();
    }

    internal Dictionary<int, Digit> Digits { get; } = [];

    readonly float[] widths = new float[128];

    /// <summary>The width of a single letter for a size of 1.</summary>
    public float WidthOf(char letter)
    {
        if (letter >= widths.Length) return Shape(letter.ToString()).Width;
        ref float width = ref widths[letter];
        return width > 0 ? width : width = Shape(letter.ToString()).Width;
    }

    public bool Has(int character) => font.TryGetNominalGlyph((uint)character, out _);

    /// <summary>Tells whether the letter can be seen: some are blanks by another name.</summary>
    public bool Shows(int character) =>
        font.TryGetNominalGlyph((uint)character, out uint glyph) && font.TryGetGlyphExtents(glyph, out var extents) && extents.Width != 0;

    /// <summary>Finds the glyphs of a word and their places for a size of 1. Words come back often, so they are kept.</summary>
    public Word Shape(string text)
    {
        if (words.TryGetValue(text, out var known)) return known;
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        font.Shape(buffer, highFigures);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var word = new Word { Glyphs = new ushort[infos.Length], Places = new SKPoint[infos.Length] };
        float x = 0, y = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            word.Glyphs[i] = (ushort)infos[i].Codepoint;
            word.Places[i] = new((x + positions[i].XOffset) / Units, (y - positions[i].YOffset) / Units);
            x += positions[i].XAdvance;
            y -= positions[i].YAdvance;
        }
        word.Width = x / Units;
        if (words.Count > 5000) words.Clear();
        return words[text] = word;
    }

    internal sealed class Word
    {
        public required ushort[] Glyphs;
        public required SKPoint[] Places;
        public float Width;
    }
}
