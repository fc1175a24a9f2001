namespace Grimhold;

/// <summary>A boss of the boss hunt.</summary>
public class BossHunterModel
{
    public int bossID;
    [Names("term")] public string bossName = "", bossDescription = "";
    public int levelRequest;
    public bool unlock;
    /// <summary>The boss at each of his star levels.</summary>
    public List<BossModel> listBossModel = [];
    public EnemyGoal enemyGoal = new();
    /// <summary>The star level that the player has chosen, and what the boss brings to it. Both change in copies alone.</summary>
    public int curLevel = 1;
    public List<SkillModel> skillList = [];

    static readonly FieldCopy<BossHunterModel> fields = new(nameof(skillList));

    public BossHunterModel Copy()
    {
        var copy = new BossHunterModel();
        fields.Copy(this, copy);
        return copy;
    }

    /// <summary>The boss as he is at the chosen star level.</summary>
    public BossModel Tier => listBossModel[curLevel - 1];

    /// <summary>The boss's name with his star level.</summary>
    public string Title => $"{Texts.Get(bossName)} {curLevel}";
}

/// <summary>A hunted boss at one star level.</summary>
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
    /// <summary>Chances in percent that a win brings an event prize of each rarity.</summary>
    public float commonPrizeRate, rarePrizeRate, epicPrizeRate, legendDaryPrizeRate;
}

[DataFile("ListAllBoss")]
public class ListBossModel
{
    public List<BossHunterModel> listBossModel = [];
}
