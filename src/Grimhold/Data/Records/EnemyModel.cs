namespace Grimhold;

public enum EnemyType { Knight, Archer, Magic, Boss }

public enum ZombieType { Normal, Dmg, Tank, Buff, Boss }

/// <summary>An enemy as he is defined, or the copy with which one spawned enemy fights.</summary>
public class EnemyModel
{
    [Names("term")] public string name = "", description = "";
    public int charID;
    public int level, evolutionLevel;
    public float speed, originalSpeed, extraHighSpeed;
    public double damage;
    /// <summary>How much the enemy's damage grows with the number of the stage.</summary>
    public float damageUpgrade;
    public float atkRate, crit;
    public double blood;
    public float bloodUpgrade;
    public float slow, stun, armor, armorUpgrade, atkRange, fallBack, percentEffect, regain;
    [Names("figure")] public string spritePath = "";
    public EnemyType enemyType;
    public DamageType damageType;
    public bool isSelect;
    public double coinRefund, minCoinRefund, maxcoinRefund;
    /// <summary>The enemy's health as it is defined, before the stage changes it.</summary>
    public double trueBlood;
    public float enemyZoneValue = 1;
    public double trueDamage;
    public float moneyZoneValue = 1;
    public float replayValue = 1;
    public float coinsFactor = 1;
    /// <summary>How many targets of a piercing shot this enemy uses up.</summary>
    public int bulletBlock = 1;
    public double enemyBlood;
    public ZombieType zombieType;
    public List<EvolutionLevel> evolutionList = [];
    public List<LevelUpCharacter> levelUpList = [];
    public List<SkillModel> skillList = [];

    static readonly FieldCopy<EnemyModel> fields = new(nameof(replayValue), nameof(enemyBlood));

    public void CopyByOther(EnemyModel other) => fields.Copy(other, this);
}

[DataFile("gameEnemies", "gameEnemiesEndless")]
public class ListEnemy
{
    public List<EnemyModel> listEnemy = [];
}
