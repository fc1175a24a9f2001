namespace Grimhold.Engine;

/// <summary>Cards side by side, the nearest to the middle chosen.</summary>
public sealed class Carousel : PageView
{
    public float Gap { get; set; } = 16;

    private protected override float Step => PageWidth > 0 ? PageWidth : (PageCount > 0 ? Inner!.Node.Child(0).Box?.Size.X ?? 0 : 0) + Gap;
    private protected override int MostPages => 4;

    /// <summary>
    /// The scale of a card by its place: 1 in the middle, less the further away, down to "far" from the next card's place on.
    /// </summary>
    public float ScaleOf(int card, float far)
    {
        if (Inner is not { } c) return far;
        float away = MathF.Abs(c.Node.X - XOf(card)) / MathF.Max(1, Step);
        return 1 + (far - 1) * MathF.Min(1, away);
    }
}
