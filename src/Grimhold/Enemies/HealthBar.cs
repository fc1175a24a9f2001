namespace Grimhold;

/// A small bar over somebody in the world.
public sealed class HealthBar : Component
{
    const float Low = 0.35f;

    /// Shrinks towards its pivot.
    public SpriteRenderer fill;
    /// Its colours, and below a third of the health.
    public Color healthy = Color.White, wounded = Color.White;

    float full; // width

    protected override void OnCreated() => full = fill.Size.X;

    /// From 0 to 1.
    public void Show(float share)
    {
        Node.IsOn = true;
        fill.Size = new(Math.Max(0.01f, share) * full, fill.Size.Y);
        fill.Tint = share > Low ? healthy : wounded;
    }
}
