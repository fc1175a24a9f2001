namespace Grimhold;

public enum SkillKind { Active, Passive }

/// <summary>The shapes that a skill can have.</summary>
public enum SkillType { Line, CycleAoe, BulfAll, BulfOne, Aura, AOEBuyTime, Passive, CallPlane }

public enum SkillTarget { Enemy, Hero }

/// <summary>What a passive skill lets its owner gain with each kill.</summary>
public enum PassiveType { Bull, DamagePerkill, HpPerKill, AttackRatePerKill, CritPerkill }

/// <summary>A skill of a hero, ally, pet, castle or hunted boss. Each of its values has a growth per level.</summary>
[DataFile("ListSkill")]
public class SkillModel
{
    [Names("term")] public string name = "", description = "";
    public int skillID;
    public int level, maxLevel;
    public long goldUpgrade;
    public int gemUpgrade;
    public int numbAttack;
    public SkillKind Kind;
    public SkillType skillTypes;
    public DamageType damageType;
    public SkillTarget targetType;
    public PassiveType passiveType;
    /// <summary>The level and the evolution from which the skill's owner can learn it.</summary>
    public int characterLevel, characterEvolution;
    public int maxStack;
    public float timeAoeDuration, timeAoeInterval;
    public float atkRatePercent;
    public float percentPassive, percentPassiveLvUp;
    public float bonusHpKill, bonusHPKillUpgrade;
    [Names("picture")] public string spritePath = "";
    /// <summary>The template of what shows on those whom the skill strengthens.</summary>
    [Names("template")] public string prefabPath = "";

    public float damagePercentIncrease, lvUpDamage;
    public float inreaseDamage, lvUpInCreaseDamage;
    public float atkRate, lvUpAtkRate;
    public float armorBulf, lvUpArmorBulf;
    public float bloodBulf, lvUpBloodBulf;
    public float atkRange, lvUpAtkRange;
    public float crit, lvUpCrit;
    public float coolDown, lvUpCoolDown;
    public float slow, lvUpSlow;
    public float stun, lvUpStun;
    public float fallBack, lvUpFallBack;
    public float duaration, lvUpDuaration;
    public float dpsDamage, lvUpDpsDamage;
    public float regainBulf, lvUpRegainBulf;
    public float regainBulfPercent, lvUpRegainBulfPecent;
    public float critBuf, lvUpCritBuf;
    public float bonusDamageKill, bonusDamageKillUpgrade;
    public float castleRegainBuff, castleRegainBuffUpgrade;
    public float manaUsed, lvUpManaUsed, lvUpCritRate, lvUpTimeReload;
    public Sprite? iconItem;
    /// <summary>Seconds in which a boss gathers strength for the skill.</summary>
    public float timeProgress;

    static readonly FieldCopy<SkillModel> fields = new();

    /// <summary>A copy of the skill at another level.</summary>
    public SkillModel At(int level)
    {
        var copy = new SkillModel();
        fields.Copy(this, copy);
        copy.level = level;
        return copy;
    }

    /// <summary>Tells whether the skill helps a hero when the caster uses it; without a caster it comes from an ally or an item.</summary>
    public bool Strengthens(CharacterModel? hero, CharacterModel? caster) =>
        targetType == SkillTarget.Hero
            && (skillTypes == SkillType.BulfAll || skillTypes == SkillType.BulfOne && caster is not null && caster == hero);

    public float GetSkillDamage() => AtLevel(damagePercentIncrease, lvUpDamage);
    public float GetSkillDamageBulf() => AtLevel(inreaseDamage, lvUpInCreaseDamage);
    public float GetSkillRateBulf() => AtLevel(atkRate, lvUpAtkRate);
    public float GetSkillArmorBulf() => AtLevel(armorBulf, lvUpArmorBulf);
    public float GetSkillBloodBulf() => AtLevel(bloodBulf, lvUpBloodBulf);
    public float GetSkillRange() => AtLevel(atkRange, lvUpAtkRange);
    /// <summary>What the skill adds to critical hits at its level. A hit's bundle reckons this itself: it is for screens.</summary>
    public float GetSkillCrit() => AtLevel(crit, lvUpCrit);
    public float GetSkillCoolDown() => AtLevel(coolDown, -lvUpCoolDown);
    public float GetSkillSlow() => AtLevel(slow, lvUpSlow);
    public float GetSkillStun() => AtLevel(stun, lvUpStun);
    public float GetSkillRepel() => AtLevel(fallBack, lvUpFallBack);
    /// <summary>Seconds for which the skill lasts. A positive growth per level shortens them.</summary>
    public float GetSkillDuration() => AtLevel(duaration, -lvUpDuaration);
    /// <summary>The skill's lasting damage at its level. No skill of the game has any.</summary>
    public float GetSkillDpsDamage() => AtLevel(dpsDamage, lvUpDpsDamage);
    public float GetSkillRegainBulf() => AtLevel(regainBulf, lvUpRegainBulf);
    public float GetSkillRegainBulfPecent() => AtLevel(regainBulfPercent, lvUpRegainBulfPecent);
    public float GetSkillCritBulf() => AtLevel(critBuf, lvUpCritBuf);
    /// <summary>The percent of damage that each fallen enemy adds. It grows from the first level on.</summary>
    public float GetBonusDamageKill() => bonusDamageKill + bonusDamageKillUpgrade * level;
    /// <summary>The percent of his health that each enemy whom the hero brings down mends. It grows from the first level on.</summary>
    public float GetBonusHpKill() => bonusHpKill + bonusHPKillUpgrade * level;
    /// <summary>The chance in percent that a shot of the hero sets the skill off. It grows from the first level on.</summary>
    public float GetPassiveChance() => percentPassive + percentPassiveLvUp * level;
    public float GetCastleRegainBuff() => AtLevel(castleRegainBuff, castleRegainBuffUpgrade);

    float AtLevel(float value, float growth) => value + growth * (Math.Max(level, 1) - 1);
}
