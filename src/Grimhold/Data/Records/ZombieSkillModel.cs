namespace Grimhold;

public enum ZombieSkillType { Buff, Attack, SpawnEnemy, BloodTranfer }

/// A skill of an ordinary enemy.
public class ZombieSkillModel
{
    public ZombieSkillType skillType;
    public int skillID;
    public string skillName = "";
    /// Template of the effect on the caster, or of what it shoots.
    [Names("template")] public string skillEffectPrefabs = "";
    public float cooldown;
    public float speedUp, bloodUp, armorUp, damageUp;
    public float range;
    public float bloodTranfer;
    public float damagePecent;
    public float stuns;
    public int numbEnemy;
    /// The id of whom it calls.
    public int enemySpawn;
}
