namespace Grimhold;

/// <summary>
/// Tells the badges on its node when to ask again: once something was saved, and every second for what becomes due with time.
/// A hidden badge has no frames of its own. They add it themselves.
/// </summary>
sealed class BadgeTimer : Component
{
    const double Every = 1;

    double next;
    int seen;

    [NotCopied] public Signal Due { get; } = new();

    protected override void OnEnabled() => next = 0;

    protected override void OnLateFrame()
    {
        if (GameTime.Real < next && Db.Changes == seen) return;
        next = GameTime.Real + Every;
        seen = Db.Changes;
        Due.Raise();
    }
}
