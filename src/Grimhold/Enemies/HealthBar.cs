namespace Grimhold;

/// <summary>
/// A small bar over somebody in the world. Its two pictures are drawn by one component, for a crowd has hundreds of them.
/// </summary>
public sealed class HealthBar : Renderer, IUsesSprites
{
    const float Low = 0.35f, Least = 0.01f, Shown = 1.5f;

    /// <summary>The pictures of the frame and of what lies in its middle, which shrinks to the left.</summary>
    public Sprite frame, fill;
    /// <summary>The colours of the bar, above and below a third of the health.</summary>
    public Color healthy = Color.White, wounded = Color.White;

    [NotCopied] float share = 1;
    double until;

    protected override void OnFrame()
    {
        if (GameTime.Now > until) Node.IsOn = false;
    }

    /// <summary>Shows a share of health, from 0 to 1. The bar goes by itself.</summary>
    public void Show(float left)
    {
        Node.IsOn = true;
        until = GameTime.Now + Shown;
        share = Math.Max(Least, left);
    }

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        to.Add(frame);
        to.Add(fill);
    }

    public override Rect LocalBounds => new(frame.Area.X * Unit, frame.Area.Y * Unit, frame.Area.Width * Unit, frame.Area.Height * Unit);

    protected override void Draw(Painter to)
    {
        to.Draw(frame, Node.Matrix, new(Unit), Tint);
        var left = Affine.Of(new(-fill.Size.X / 2 * Unit, 0), 0, Vector2.One);
        to.Draw(fill, Node.Matrix * left, new(share * Unit, Unit), share > Low ? healthy : wounded);
    }
}
