namespace Grimhold;

/// The player's own shots.
public sealed class TutorialClickKillZombie : BattleHint
{
    /// Stands where the enemy is.
    public Node mark;

    static Enemy? Nearest => ListEnemyOnRange.instance?.GetNearestEnemy();

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Nearest is { } enemy) mark.WorldPosition = enemy.GetEnemyRenderer().Bounds.Centre;
    }

    public override bool CanBegin => Nearest is not null;
    protected override Node? Target => mark;
}
