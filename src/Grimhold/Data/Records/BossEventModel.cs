namespace Grimhold;

/// <summary>The boss of the boss event, in tiers.</summary>
public class BossEventModel
{
    public double blood;
    public List<BossTierModel> listTiger = [];
}

public class BossTierModel
{
    public int id;
    public double bloodFactor, bossPoint, bossDamage, bossFactor, bossDmgFactor, baseBlood;
}
