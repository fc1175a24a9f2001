namespace Grimhold;

/// <summary>The enemies of a boss hunt: this part holds the skills of the hunted boss. They help all enemies but himself.</summary>
public sealed partial class EndlessWaveManager
{
    /// <summary>The skills of hunted bosses, by the ids of their definitions.</summary>
    enum BossSkill { RecoverHPAll = 1, BulfAll, Shield, SummonEnemy, SummonMiniBoss }

    const int EggRows = 2, EggsInARow = 10, BigEggs = 5;
    const float LeastPause = 20, LongestPause = 30, BetweenEggs = 0.2f;
    /// <summary>How far before him the first row of eggs lands, and how near to the wall at the most.</summary>
    const float EggsAhead = 3, LowestEgg = -1;

    /// <summary>The room that who hatches needs to each side, and along the street.</summary>
    const float RoomAside = 1.4f, RoomAlong = 1.2f;

    public BossEgg enemyEgg;
    [NotCopied] readonly List<Vector2> hatching = [];

    IEnumerable<Enemy> Followers => listEnemy.Where(enemy => enemy != enemyBoss);

    bool Has(BossSkill wanted) => curBossHunter.skillList.Exists(skill => skill.skillID == (int)wanted);

    /// <summary>Uses the skills in turn, so that all that he has brought is seen.</summary>
    IEnumerator<Wait> UseSkills()
    {
        var skills = curBossHunter.skillList;
        for (int next = 0; skills.Count > 0; next++)
        {
            yield return Wait.Seconds(Rand.Range(LeastPause, LongestPause));
            UseSkill(skills[next % skills.Count]);
        }
    }

    public void UseSkill(SkillModel skill)
    {
        float percent = skill.damagePercentIncrease;
        string effect = "";
        switch ((BossSkill)skill.skillID)
        {
            case BossSkill.RecoverHPAll:
                Help(enemy => enemy.RecoverHP(percent), "EnemyMended");
                effect = Texts.Format("boss_banner_hp", (int)percent);
                break;
            case BossSkill.BulfAll:
                Help(enemy => enemy.BulfAll(percent), "EnemyStrengthened");
                effect = Texts.Format("boss_banner_all", (int)percent);
                break;
            case BossSkill.Shield:
                Run(BuildShield(percent / 100, skill.duaration));
                effect = Texts.Format("boss_banner_armor", (int)percent);
                break;
            case BossSkill.SummonEnemy:
                LayEggs(HuntDraw.Of(bigEnemy), DrawWaveBlood() * 2, EggRows, EggsInARow, size: 0.6f);
                break;
            case BossSkill.SummonMiniBoss:
                LayEggs(HuntDraw.Of(miniBossEnemy), DrawWaveBlood() * 3, rows: 1, BigEggs, size: 1);
                break;
        }
        hud.BossUsedSkillEffect(skill, effect);
        Roar();
    }

    void Help(Action<Enemy> help, [Names("template")] string sign)
    {
        foreach (var enemy in Followers)
        {
            help(enemy);
            if (enemy._isShowOnScene) Pool.Find("VFXPool")?.Take(Templates.Get(sign), enemy.skeletonAnimation.Bounds.Centre);
        }
    }

    IEnumerator<Wait> BuildShield(float share, float seconds)
    {
        Help(enemy => enemy.shield = share, "EnemyStrengthened");
        yield return Wait.Seconds(seconds);
        foreach (var enemy in Followers) enemy.shield = 0;
    }

    /// <summary>Lays eggs across the street, from edge to edge. What hatches shares the blood.</summary>
    void LayEggs(int enemyID, double blood, int rows, int each, float size)
    {
        var from = enemyBoss!.Node.WorldPosition;
        float first = Math.Clamp(from.Y - EggsAhead, LowestEgg + rows - 1, Street.End - 1);
        for (int row = 0; row < rows; row++)
            for (int k = 0; k < each; k++)
            {
                float y = first - row, edge = Street.OutermostAt(y);
                enemyPool.Take(enemyEgg, from)
                    .Throw(new(float.Lerp(-edge, edge, k / (each - 1f)), y), k * BetweenEggs, size, enemyID, blood / (rows * each));
            }
    }

    /// <summary>
    /// Tells whether an egg may hatch: it waits until nobody stands before it, and while there is a crowd. Whoever may hatch has to tell
    /// when he has.
    /// </summary>
    public bool MayHatch(Vector2 at)
    {
        if (Room.LeftToCall <= hatching.Count) return false;
        foreach (var other in hatching)
            if (IsNear(other, at)) return false;
        foreach (var enemy in listEnemy)
            if (IsNear(enemy.Node.WorldPosition, at)) return false;
        hatching.Add(at);
        return true;
    }

    public void HasHatched(Vector2 at) => hatching.Remove(at);

    static bool IsNear(Vector2 one, Vector2 other) => Math.Abs(one.X - other.X) < RoomAside && Math.Abs(one.Y - other.Y) < RoomAlong;
}
