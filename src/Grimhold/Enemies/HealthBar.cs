namespace Grimhold;

/// <summary>
/// A small bar over somebody in the world. Its two pictures are drawn by one component, for a crowd has hundreds of them.
/// </summary>
public sealed class HealthBar : Renderer, IUsesSprites
{
    const float Low = 0.35f, Least = 0.01f, Shown = 1.5f;

    /// <summary>What lies in the middle of the frame shrinks to the left.</summary>
    public Sprite frame, fill;
    /// <summary>Its colours, and below a third of the health.</summary>
    public Color healthy = Color.White, wounded = Color.White;

    [NotCopied] float share = 1;
    double until;

    protected override void OnFrame()
    {
        if (GameTime.Now > until) Node.IsOn = false;
    }

    /// <summary>From 0 to 1. It goes by itself.</summary>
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
