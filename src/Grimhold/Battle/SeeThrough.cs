namespace Grimhold;

/// <summary>
/// Lets somebody who stands high on the wall turn pale while an enemy is wholly hidden behind him. Of larger ones the face is seen anyway.
/// </summary>
public sealed class SeeThrough : Component
{
    const float Pale = 0.3f, FadeTime = 0.25f, LooksEvery = 0.2f;
    /// <summary>The part of the street that the figure covers, from its feet.</summary>
    static readonly Vector2 middle = new(0, 0.85f), size = new(0.5f, 0.6f);
    /// <summary>How high the figure covers the street above its feet: whoever reaches higher looks over it.</summary>
    const float Covers = 1.8f;

    public Figure figure;

    readonly List<Collider> behind = [];
    float alpha = 1;

    protected override void OnStarted() => CallEvery(LooksEvery, Look);

    void Look()
    {
        Area.Box(Node.WorldPosition + middle, size, Layer.Enemy, into: behind);
        for (int i = behind.Count - 1; i >= 0; i--)
            if (behind[i].Bounds.Top > Node.WorldPosition.Y + Covers) behind.RemoveAt(i);
    }

    protected override void OnFrame()
    {
        float next = Math.Clamp(alpha + (behind.Count > 0 ? -1 : 1) * (1 - Pale) * GameTime.Delta / FadeTime, Pale, 1);
        if (next != alpha) figure.Tint = new(figure.Tint, alpha = next);
    }
}
