namespace Grimhold.Engine;

/// <summary>
/// The shadow of the nearest figure above, on the ground between its feet and as wide as its body. Stands on a node of its
/// own, so that it can be switched off alone; drawn below all figures of the same order.
/// </summary>
public sealed class FigureShadow : Renderer
{
    const float Wide = 0.72f, High = 0.2f; // of the figure's width
    Sprite Picture => field ??= Sprites.Get("effects/shadow");

    Figure? figure;

    public FigureShadow() => Order = -1;

    public override Rect LocalBounds
    {
        get
        {
            float width = (figure.OrNull() ?? (figure = Node.GetAbove<Figure>()))?.GroundWidth ?? 0;
            return new(-width * Wide / 2, -width * High / 2, width * Wide, width * High);
        }
    }

    protected internal override void Draw(Painter to)
    {
        var bounds = LocalBounds;
        if (bounds.Width > 0) to.Draw(Picture, Node.Matrix, bounds.Size / Picture.Size, Tint, Overlay);
    }
}
