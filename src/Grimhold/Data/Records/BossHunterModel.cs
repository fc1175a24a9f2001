namespace Grimhold;

/// A boss of the boss hunt.
public class BossHunterModel
{
    public int bossID;
    [Names("term")] public string bossName = "", bossDescription = "";
    public int levelRequest;
    public bool unlock;
    /// One entry per tier.
    public List<BossModel> listBossModel = [];
    public EnemyGoal enemyGoal = new();
    public int curLevel = 1;
    public List<SkillModel> skillList = [];
}

/// One tier of a hunted boss.
public class BossModel
{
    public int bossLevel;
    public float speed, extraHighSpeed;
    public double damage;
    public float atkRate, crit;
    public double blood;
    public float slow, stun, armor, atkRange, regain;
    public double trueBlood;
    public float enemyZoneValue = 1;
    public double trueDamage;
    public float minWaveBlood, maxWaveBlood;
    public EnemyType enemyType;
    public long coinRefund;
    public int gemRefund;
    public int numbSkill;
    /// Percents of an event prize of each rarity after a win.
    public float commonPrizeRate, rarePrizeRate, epicPrizeRate, legendDaryPrizeRate;
}

[DataFile("ListAllBoss")]
public class ListBossModel
{
    public List<BossHunterModel> listBossModel = [];
}
