namespace Grimhold;

/// <summary>The lesson on the player's own shots.</summary>
public sealed class TutorialClickKillZombie : BattleHint
{
    /// <summary>The mark that stands where the enemy is.</summary>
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
