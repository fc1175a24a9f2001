using System.Text.RegularExpressions;

namespace Grimhold.Engine;

/// <summary>All that decides how a text is laid out: the text, its looks and the room that it has.</summary>
readonly record struct TextOrder(string Text, float Size, TextLook Look, bool IsPlain, bool Wraps, bool Shrinks, Vector2 Room, float Align,
    int Language)
{
    // The compiler's own make an object of the look each time, thousands in a second.
    public bool Equals(TextOrder other) =>
        Text == other.Text && Size == other.Size && Look == other.Look && IsPlain == other.IsPlain && Wraps == other.Wraps
            && Shrinks == other.Shrinks && Room == other.Room && Align == other.Align && Language == other.Language;

    /// <summary>A hash of what mostly tells texts apart.</summary>
    public override int GetHashCode() => HashCode.Combine(Text, Size, Room.X, Room.Y);
}

/// <summary>
/// A text with a place for each letter, in design pixels right and down from its upper left corner. The same with and
/// without a window.
/// </summary>
sealed partial class TextLayout
{
    /// <summary>Letters of one style in one line; the place is the left end of their baseline.</summary>
    public readonly record struct Run(Face Face, Face.Word Word, TextStyle Style, float X, float Y, float Scale);

    public readonly record struct Icon(int Index, float X, float Y, float Size);

    /// <summary>A word or an icon that stays together when a line breaks, or a piece of that.</summary>
    struct Atom
    {
        public Face? Face;
        public Face.Word? Word;
        public TextStyle Style;
        public int Icon;
        public float Width, Blank; // the blank is what follows it
        public bool MayBreak, MustBreak; // behind it
    }

    public const float Pitch = 1.25f;
    const float ThaiPitch = 1.5f, Smallest = 0.8f, IconSize = 1.16f, IconStep = 1.25f;
    const float TitleOther = 0.86f, TitleNumber = 0.82f; // other letters beside the title letters

    readonly List<Atom> atoms = [];
    readonly List<int> ends = []; // of the lines, in atoms

    public List<Run> Runs { get; } = [];
    public List<Icon> Icons { get; } = [];
    public Vector2 Size { get; private set; }

    /// <summary>The baseline of the first line, in design pixels from the upper edge.</summary>
    public float Baseline { get; private set; }

    /// <summary>How much smaller than asked the letters became: 1 is as asked.</summary>
    public float Scale { get; private set; } = 1;
    public int Lines => ends.Count;

    public TextLayout(in TextOrder order)
    {
        var parts = order.IsPlain ? [new(order.Text, new(order.Size))] : TextTags.Read(order.Text, order.Size);
        bool isThai = false;
        foreach (var part in parts)
            if (part.Icon >= 0)
                atoms.Add(new() { Style = part.Style, Icon = part.Icon, Width = part.Style.Size * IconStep, MayBreak = true });
            else isThai |= Split(part, order.Look);
        Fit(order, order.Size * (isThai ? ThaiPitch : Pitch));
    }

    // ---------------------------------------------------------------- words

    [GeneratedRegex(@"^[IVX]+\. ")]
    private static partial Regex RomanNumber { get; }

    bool Split(in TextPart part, TextLook look)
    {
        if (look == TextLook.Title)
        {
            // Roman numbers can't be read in the title letters.
            var number = RomanNumber.Match(part.Text).Value;
            var rest = part.Text[number.Length..];
            if (number != "") Split(number, part.Style with { Size = part.Style.Size * TitleNumber }, null);
            if (Fonts.Title is { } title && HasAll(title, rest)) return Split(rest, part.Style, title);
            return Split(rest, part.Style with { Size = part.Style.Size * TitleOther }, null);
        }
        return Split(part.Text, part.Style, null);
    }

    static bool HasAll(Face face, string text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (rune.Value > ' ' && rune.Value != TextBreaks.ThinAir && !face.Has(rune.Value)) return false;
        return true;
    }

    /// <summary>Splits a text into what stays together when a line breaks. True if some of it is Thai.</summary>
    bool Split(string text, TextStyle style, Face? only)
    {
        bool isThai = false;
        int from = 0;
        Face? now = null;
        for (int i = 0; i < text.Length;)
        {
            char c = text[i];
            if (c is '\n' or '\r' or ' ' or TextBreaks.ThinAir)
            {
                Add(text[from..i], now, style);
                ref var last = ref Last(style);
                last.MayBreak = true;
                if (c == ' ') last.Blank += style.Size * SpaceOf(now ?? only ?? Fonts.Digits);
                last.MustBreak |= c == '\n';
                from = ++i;
                continue;
            }
            int length = char.IsSurrogatePair(text, i) ? 2 : 1, code = length == 2 ? char.ConvertToUtf32(c, text[i + 1]) : c;
            isThai |= code is >= 0xE00 and < 0xE80;
            var face = only ?? Fonts.For(code, now);
            bool breaks = i > from && length == 1 && TextBreaks.Between(text[i - 1], c);
            if (i > from && face != now || breaks)
            {
                Add(text[from..i], now, style);
                if (breaks) Last(style).MayBreak = true;
                from = i;
            }
            if (face is null) from = i + length; // nobody can draw it: better nothing than an empty box
            now = face;
            i += length;
        }
        Add(text[from..], now, style);
        return isThai;
    }

    static float SpaceOf(Face? face) => face?.WidthOf(' ') ?? 0.25f;

    void Add(string word, Face? face, TextStyle style)
    {
        if (word == "" || face is null) return;
        var shaped = face.Shape(word);
        atoms.Add(new() { Face = face, Word = shaped, Style = style, Icon = -1, Width = shaped.Width * style.Size });
    }

    /// <summary>Finds the atom that a blank or a break belongs to; a text may begin with one, and lines may be empty.</summary>
    ref Atom Last(TextStyle style)
    {
        if (atoms.Count == 0 || atoms[^1].MustBreak) atoms.Add(new() { Style = style, Icon = -1 });
        return ref System.Runtime.InteropServices.CollectionsMarshal.AsSpan(atoms)[^1];
    }

    // ---------------------------------------------------------------- lines

    void Fit(in TextOrder order, float pitch)
    {
        const float hair = 0.1f; // boxes that were fitted to a text get there through sums
        float room = order.Room.X > 0 ? order.Room.X + hair : float.PositiveInfinity,
            high = order.Room.Y > 0 ? order.Room.Y + pitch * 0.1f : float.PositiveInfinity;
        float widest = Break(order.Wraps ? room : float.PositiveInfinity);
        if (order.Shrinks && order.Wraps)
        {
            // A smaller size also has room for more words in a line.
            while (Scale > Smallest && (widest * Scale > room || Lines * pitch * Scale > high))
            {
                Scale = MathF.Max(Smallest, Scale - 0.05f);
                widest = Break(room / Scale);
            }
        }
        else if (order.Shrinks && widest > room)
        {
            Scale = room / widest;
            if (Scale < Smallest && Lines == 1 && Halve() is { } half)
            {
                float two = MathF.Min(1, MathF.Min(room / half, order.Room.Y > 0 ? order.Room.Y * 0.88f / (2 * pitch) : 1));
                if (two > Scale)
                {
                    Scale = two;
                    widest = half;
                }
                else Break(float.PositiveInfinity);
            }
        }
        if (order.Wraps && order.Align == 0.5f && Lines is > 1 and < 5) widest = Balance(widest);
        if (order.Shrinks && widest * Scale > room) Scale = room / widest; // one long word
        Place(order.Align, pitch, widest);
    }

    /// <summary>Fills lines up to a width; answers the length of the widest.</summary>
    float Break(float room)
    {
        ends.Clear();
        float widest = 0, line = 0, blank = 0;
        for (int i = 0; i < atoms.Count;)
        {
            int end = i + 1;
            float word = atoms[i].Width;
            for (; end < atoms.Count && !atoms[end - 1].MayBreak && !atoms[end - 1].MustBreak; end++)
                word += atoms[end - 1].Blank + atoms[end].Width;
            float longer = line + blank + word;
            if (line > 0 && longer > room)
            {
                ends.Add(i);
                longer = word;
            }
            line = longer; // the very sum that was compared: lines as wide as their widest must break as before
            blank = atoms[end - 1].Blank;
            widest = MathF.Max(widest, line);
            if (atoms[end - 1].MustBreak)
            {
                ends.Add(end);
                line = 0;
                blank = 0;
            }
            i = end;
        }
        if (ends.Count == 0 || ends[^1] < atoms.Count || atoms.Count > 0 && atoms[^1].MustBreak) ends.Add(atoms.Count);
        return widest;
    }

    /// <summary>
    /// Breaks the text into as many lines as it has, but of about the same length: no word stands alone below the others.
    /// </summary>
    float Balance(float widest)
    {
        int lines = Lines;
        float enough = widest, few = widest / lines;
        for (int i = 0; i < 7; i++)
        {
            float middle = (enough + few) / 2;
            Break(middle);
            if (Lines > lines) few = middle; else enough = middle;
        }
        return Break(enough);
    }

    /// <summary>
    /// Breaks the text into two lines of about the same length; answers the longer one's, or none if that would make it no shorter.
    /// </summary>
    float? Halve()
    {
        int best = 0;
        float shortest = float.PositiveInfinity, all = LengthOf(0, atoms.Count);
        for (int i = 1; i < atoms.Count; i++)
        {
            if (!atoms[i - 1].MayBreak) continue;
            float longer = MathF.Max(LengthOf(0, i), LengthOf(i, atoms.Count));
            if (longer < shortest) (best, shortest) = (i, longer);
        }
        if (best == 0 || shortest >= all) return null;
        ends.Clear();
        ends.Add(best);
        ends.Add(atoms.Count);
        return shortest;
    }

    /// <summary>The length of all letters in a row, with the blanks at the end.</summary>
    public float Length
    {
        get
        {
            float length = 0;
            foreach (var atom in atoms) length += atom.Width + atom.Blank;
            return length;
        }
    }

    /// <summary>The length of some atoms in a row, without the blank at their end.</summary>
    float LengthOf(int from, int to)
    {
        float length = 0;
        for (int i = from; i < to; i++) length += atoms[i].Width + (i < to - 1 ? atoms[i].Blank : 0);
        return length;
    }

    void Place(float align, float pitch, float widest)
    {
        Size = new Vector2(widest, Lines * pitch) * Scale;
        int from = 0;
        for (int line = 0; line < ends.Count; line++)
        {
            float size = 0;
            for (int i = from; i < ends[line]; i++) size = MathF.Max(size, atoms[i].Style.Size);
            // the middle of capitals in the middle
            float x = (widest - LengthOf(from, ends[line])) * align * Scale, y = ((line + 0.5f) * pitch + size * 0.35f) * Scale;
            if (line == 0) Baseline = y;
            for (int i = from; i < ends[line]; i++)
            {
                var a = atoms[i];
                float own = a.Style.Size * Scale;
                if (a.Icon >= 0) Icons.Add(new(a.Icon, x + own * IconStep / 2, y - own * 0.35f, own * IconSize));
                else if (a.Face != null) Runs.Add(new(a.Face, a.Word!, a.Style, x, y - a.Style.Rise * Scale, Scale));
                x += (a.Width + a.Blank) * Scale;
            }
            from = ends[line];
        }
    }
}
