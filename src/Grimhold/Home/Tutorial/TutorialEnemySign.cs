namespace Grimhold;

/// <summary>The lesson on the mark that some enemies wear. It comes once, when the first of them is near.</summary>
public sealed class TutorialEnemySign : Lesson
{
    /// <summary>Remembers whether the lesson is learnt. It is never due at home, for a battle begins it.</summary>
    public sealed class Due() : DueLesson("TutorialEnemySign")
    {
        public override bool IsDue => false;
    }

    /// <summary>The height on the street below which an enemy is easily seen.</summary>
    const float Near = 3;

    /// <summary>The mark that stands where the enemy is.</summary>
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
