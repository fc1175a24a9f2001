namespace Grimhold.Engine;

// A list that scrolls gives its cells the same few texts again and again: they share a layout, and its picture.
sealed partial class TextLayout
{
    const int MostKept = 2048;

    [ThreadStatic] static Dictionary<TextOrder, TextLayout>? kept;

    TextPicture? lastPicture;

    public static TextLayout For(in TextOrder order)
    {
        kept ??= [];
        if (kept.TryGetValue(order, out var known)) return known;
        if (kept.Count == MostKept) kept.Clear();
        return kept[order] = new(order);
    }

    /// <summary>
    /// Forgets the shared layouts with each new scene: most texts of the old one, its amounts and its countdowns, never come again.
    /// </summary>
    public static void Forget() => kept?.Clear();

    /// <param name="look">The look that the layout was ordered for.</param>
    public TextPicture PictureFor(TextLook look, Color? colour, float scale) =>
        lastPicture is { } last && last.Scale == scale && last.Colour == colour ? last : lastPicture = new(this, look, colour, scale);
}
