namespace Grimhold;

public enum ZombieSkillType { Buff, Attack, SpawnEnemy, BloodTranfer }

/// <summary>A skill of an ordinary enemy.</summary>
public class ZombieSkillModel
{
    public ZombieSkillType skillType;
    public int skillID;
    public string skillName = "";
    /// <summary>The template of the effect on the caster, or of what he shoots.</summary>
    [Names("template")] public string skillEffectPrefabs = "";
    public float cooldown;
    public float speedUp, bloodUp, armorUp, damageUp;
    public float range;
    public float bloodTranfer;
    public float damagePecent;
    public float stuns;
    public int numbEnemy;
    /// <summary>The id of the enemy whom the skill calls.</summary>
    public int enemySpawn;

    public bool OnlyMends => this is { speedUp: 0, damageUp: 0, armorUp: 0 };
}
