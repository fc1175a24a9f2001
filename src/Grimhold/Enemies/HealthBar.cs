namespace Grimhold;

/// <summary>A small bar over somebody in the world.</summary>
public sealed class HealthBar : Component
{
    const float Low = 0.35f;

    /// <summary>Shrinks towards its pivot.</summary>
    public SpriteRenderer fill;
    /// <summary>Its colours, and below a third of the health.</summary>
    public Color healthy = Color.White, wounded = Color.White;

    float full; // width

    protected override void OnCreated() => full = fill.Size.X;

    /// <summary>From 0 to 1.</summary>
    public void Show(float share)
    {
        Node.IsOn = true;
        fill.Size = new(Math.Max(0.01f, share) * full, fill.Size.Y);
        fill.Tint = share > Low ? healthy : wounded;
    }
}
