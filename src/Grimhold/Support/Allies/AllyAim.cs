namespace Grimhold;

/// <summary>
/// Remembers where the finger pressed an ally. Who only taps him leaves the aim to him, and so does who is interrupted by another window.
/// </summary>
readonly struct AllyAim(SupportHeroInGameController ally)
{
    const float Tap = 0.4f;

    readonly Vector2 pressedAt = Pointer.World;

    /// <summary>Tells whether the player has not aimed: his finger has hardly moved, or not let go.</summary>
    public bool IsTap => Pointer.Lost || Vector2.Distance(Pointer.World, pressedAt) < Tap;

    /// <summary>
    /// The place that the ally chooses after a tap: where his target is, or the middle of the street. None if the player has aimed.
    /// </summary>
    public Vector2? OwnChoice
    {
        get
        {
            if (!IsTap) return null;
            if (ListEnemyOnRange.IsValid(ally.targetEnemy)) return ally.targetEnemy.Node.WorldPosition;
            return Vector2.Zero;
        }
    }
}
