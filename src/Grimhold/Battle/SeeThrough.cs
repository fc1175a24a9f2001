namespace Grimhold;

/// <summary>Who stands high on the wall turns pale while an enemy is hidden behind him.</summary>
public sealed class SeeThrough : Component
{
    const float Pale = 0.3f, FadeTime = 0.25f, LooksEvery = 0.2f;
    /// <summary>The part of the street that he covers, from his feet.</summary>
    static readonly Vector2 middle = new(0, 0.85f), size = new(0.5f, 0.6f);

    public Figure figure;

    readonly List<Collider> behind = [];
    float alpha = 1;

    protected override void OnStarted() => CallEvery(LooksEvery, Look);

    void Look() => Area.Box(Node.WorldPosition + middle, size, Layer.Enemy, into: behind);

    protected override void OnFrame()
    {
        float next = Math.Clamp(alpha + (behind.Count > 0 ? -1 : 1) * (1 - Pale) * GameTime.Delta / FadeTime, Pale, 1);
        if (next != alpha) figure.Tint = new(figure.Tint, alpha = next);
    }
}
