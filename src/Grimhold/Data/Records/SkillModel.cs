namespace Grimhold;

public enum SkillKind { Active, Passive }

/// <summary>The shape of a skill.</summary>
public enum SkillType { Line, CycleAoe, BulfAll, BulfOne, Aura, AOEBuyTime, Passive, CallPlane }

public enum SkillTarget { Enemy, Hero }

/// <summary>What a passive skill lets grow with each kill.</summary>
public enum PassiveType { Bull, DamagePerkill, HpPerKill, AttackRatePerKill, CritPerkill }

/// <summary>A skill of a hero, ally, pet, castle or hunted boss. Each value has a growth per level.</summary>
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
    /// <summary>From which level and evolution of its owner the skill can be learnt.</summary>
    public int characterLevel, characterEvolution;
    public int maxStack;
    public float timeAoeDuration, timeAoeInterval;
    public float atkRatePercent;
    public float percentPassive, percentPassiveLvUp;
    public float bonusHpKill, bonusHPKillUpgrade;
    [Names("picture")] public string spritePath = "";
    /// <summary>What shows on those whom it strengthens.</summary>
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
    /// <summary>Seconds in which a boss fills up what it channels.</summary>
    public float timeProgress;

    static readonly FieldCopy<SkillModel> fields = new();

    /// <summary>A copy at another level.</summary>
    public SkillModel At(int level)
    {
        var copy = new SkillModel();
        fields.Copy(this, copy);
        copy.level = level;
        return copy;
    }

    /// <summary>Whether it helps this hero when that one casts it; without a caster it comes from an ally or an item.</summary>
    public bool Strengthens(CharacterModel? hero, CharacterModel? caster) =>
        targetType == SkillTarget.Hero
            && (skillTypes == SkillType.BulfAll || skillTypes == SkillType.BulfOne && caster is not null && caster == hero);

    public float GetSkillDamage() => AtLevel(damagePercentIncrease, lvUpDamage);
    public float GetSkillDamageBulf() => AtLevel(inreaseDamage, lvUpInCreaseDamage);
    public float GetSkillRateBulf() => AtLevel(atkRate, lvUpAtkRate);
    public float GetSkillArmorBulf() => AtLevel(armorBulf, lvUpArmorBulf);
    public float GetSkillBloodBulf() => AtLevel(bloodBulf, lvUpBloodBulf);
    public float GetSkillRange() => AtLevel(atkRange, lvUpAtkRange);
    public float GetSkillCrit() => AtLevel(crit, lvUpCrit);
    public float GetSkillCoolDown() => AtLevel(coolDown, -lvUpCoolDown);
    public float GetSkillSlow() => AtLevel(slow, lvUpSlow);
    public float GetSkillStun() => AtLevel(stun, lvUpStun);
    public float GetSkillRepel() => AtLevel(fallBack, lvUpFallBack);
    /// <summary>A positive growth shortens.</summary>
    public float GetSkillDuration() => AtLevel(duaration, -lvUpDuaration);
    public float GetSkillDpsDamage() => AtLevel(dpsDamage, lvUpDpsDamage);
    public float GetSkillRegainBulf() => AtLevel(regainBulf, lvUpRegainBulf);
    public float GetSkillRegainBulfPecent() => AtLevel(regainBulfPercent, lvUpRegainBulfPecent);
    public float GetSkillCritBulf() => AtLevel(critBuf, lvUpCritBuf);
    /// <summary>Percent of damage that each fallen enemy adds. Grows from the first level on, as do the next two.</summary>
    public float GetBonusDamageKill() => bonusDamageKill + bonusDamageKillUpgrade * level;
    /// <summary>Percent of his health that each enemy he brings down mends.</summary>
    public float GetBonusHpKill() => bonusHpKill + bonusHPKillUpgrade * level;
    /// <summary>Percent: how often a shot of his sets it off.</summary>
    public float GetPassiveChance() => percentPassive + percentPassiveLvUp * level;
    public float GetCastleRegainBuff() => AtLevel(castleRegainBuff, castleRegainBuffUpgrade);

    float AtLevel(float value, float growth) => value + growth * (Math.Max(level, 1) - 1);
}
