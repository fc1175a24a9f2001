namespace Grimhold.Engine;

/// What renderers draw with. Colours are not premultiplied; alphas of the groups above come on top by themselves.
public sealed class Painter
{
    /// A whole picture, its pivot on the matrix's origin, in design pixels times unit.
    public void Draw(Sprite sprite, in Affine matrix, float unit, Color tint, Color overlay = default) { }

    /// A picture between four free corners in the world: those of its area, from the lower left counter-clockwise.
    public void Draw(Sprite sprite, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color tint, Color overlay = default) { }
}
