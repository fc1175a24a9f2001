namespace Grimhold;

/// <summary>Tells the badges on its node when to ask again: a hidden badge has no frames of its own. They add it themselves.</summary>
sealed class BadgeTimer : Component
{
    const double Every = 0.2;

    double next;

    [NotCopied] public Signal Due { get; } = new();

    protected override void OnEnabled() => next = 0;

    protected override void OnLateFrame()
    {
        if (GameTime.Real < next) return;
        next = GameTime.Real + Every;
        Due.Raise();
    }
}
