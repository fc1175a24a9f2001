namespace Grimhold;

/// Remembers where the finger pressed an ally. Who only taps him leaves the aim to him.
readonly struct AllyAim(SupportHeroInGameController ally)
{
    const float Tap = 0.4f;

    readonly Vector2 pressedAt = Pointer.World;

    /// Where the ally's target is after a tap, else the place that the player chose.
    public Vector2 Or(Vector2 chosen) =>
        Vector2.Distance(Pointer.World, pressedAt) < Tap && ListEnemyOnRange.IsValid(ally.targetEnemy) ? ally.targetEnemy.Node.WorldPosition : chosen;
}
