namespace Grimhold;

/// <summary>What the mark means that some enemies wear: once, when the first of them has come near.</summary>
public sealed class TutorialEnemySign : Lesson
{
    /// <summary>The home screen never begins it; a battle does.</summary>
    public sealed class Due() : DueLesson("TutorialEnemySign")
    {
        public override bool IsDue => false;
    }

    /// <summary>y from which on it is easily seen.</summary>
    const float Near = 3;

    /// <summary>Stands where the enemy is.</summary>
    public Node mark;

    bool isRead;

    static Enemy? Bearer
    {
        get
        {
            foreach (var node in ListEnemyOnRange.instance?.listEnemy ?? [])
                if (node.OrNull()?.Get<Enemy>() is { sign.IsActive: true } enemy && node.WorldPosition.Y < Near) return enemy;
            return null;
        }
    }

    public static bool CanBegin => Bearer is not null;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Bearer is { } enemy) mark.WorldPosition = enemy.GetEnemyRenderer().Bounds.Centre;
    }

    protected override Tip? Next() => isRead ? null : Read("tutorial_enemy_sign", mark);
    protected override void OnRead() => isRead = true;
}
