namespace Grimhold;

/// The player's own shots.
public sealed class TutorialClickKillZombie : BattleHint
{
    /// Stands where the enemy is.
    public Node mark;

    public static Enemy? Nearest => ListEnemyOnRange.instance?.GetNearestEnemy();

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Nearest is { } enemy) mark.WorldPosition = enemy.GetEnemyRenderer().Bounds.Centre * Camera.UnitPixels;
    }

    protected override Node? Target => mark;
}
