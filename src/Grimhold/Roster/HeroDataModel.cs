namespace Grimhold;

/// <summary>
/// What a hit carries: the strength of the hero, ally, gun or skill behind it. Shots share the bundle of who fired them. A buff is
/// a bundle, too: it is added to another one, and taken off again.
/// </summary>
public class HeroDataModel
{
    public double damage;
    /// <summary>Attacks a second; in a bundle that strengthens others the percent by which they get faster.</summary>
    public float atkRate;
    /// <summary>How often a hit is critical, and what it then adds, both in percent.</summary>
    public float CritRate, crit;
    public double blood;
    /// <summary>By how many percent a hit slows.</summary>
    public float slow;
    public float stun, armor, atkRange;
    /// <summary>How far a hit pushes back, in hundredths of a unit.</summary>
    public float fallBack;
    /// <summary>How often a hit slows, and how often it stuns, both in percent.</summary>
    public float percentEffect;
    public float regain, timeSlow;
    /// <summary>The percent that is added to the damage before a hit turns critical.</summary>
    public float bonusDamage;
    /// <summary>What strengthens this one at present.</summary>
    public List<HeroDataModel> listBuffSkill = [];
    public float duration;
    public HeroData? _heroData;

    /// <summary>The skill that gave this bundle, in a list of buffs.</summary>
    SkillModel? source;

    // ---------------------------------------------------------------- filled from

    public void GetHeroData(HeroData hero)
    {
        damage = hero.GetHeroDamage();
        atkRate = hero.GetHeroAtkRate();
        TakeRest(hero);
    }

    /// <summary>Takes the strength of a fighter of the other side in a duel.</summary>
    public void GetHeroOpponentData(HeroData hero)
    {
        damage = hero.GetHeroOpponentDamage();
        atkRate = hero.GetHeroOpponentAtkRate();
        TakeRest(hero);
    }

    void TakeRest(HeroData hero)
    {
        _heroData = hero;
        (crit, CritRate) = (hero.GetHeroCrit(), hero.GetHeroCritRate());
        blood = hero.GetHeroBlood();
        armor = hero.GetHeroArmor();
        regain = hero.GetHeroRegain();
        slow = hero.GetHeroslow();
        stun = hero.GetHeroStun();
        fallBack = hero.GetHeroFallback();
        percentEffect = hero.GetHeroPercentEffect();
        timeSlow = hero.GetHeroTimeSlow();
        atkRange = hero.GetHeroAtkRange();
    }

    public void GetCannonData(CannonModel cannon)
    {
        damage = cannon.GetDamage();
        slow = cannon.GetSlow();
        stun = cannon.GetStun();
        fallBack = cannon.GetFallback();
        timeSlow = cannon.GetEffectDuration();
        percentEffect = cannon.GetHeroPercentEffect();
    }

    /// <summary>Takes the strength of the player's tap. Its damage is a percentage still.</summary>
    public void GetTouchSkillData(TouchSkillModel touch)
    {
        damage = touch.GetDamage();
        crit = touch.GetCrit();
        slow = touch.GetSlow();
        stun = touch.GetStun();
        fallBack = touch.GetFallback();
        timeSlow = touch.GetSlowDuration();
    }

    /// <summary>Takes the strength of one skill of a fighter: its damage is a share of his.</summary>
    /// <param name="hero">The stats that he fights with. His record alone would miss a weapon that is only lent to him.</param>
    public void GetDataFromSkill(SkillModel skill, HeroData hero)
    {
        _heroData = hero;
        int more = skill.level - 1;
        double ofHero = hero.GetHeroDamage();
        damage = ofHero * (skill.damagePercentIncrease + (double)skill.lvUpDamage * more) / 100;
        if (skill.inreaseDamage > 0) damage += ofHero * (skill.inreaseDamage + (double)skill.lvUpInCreaseDamage * more) / 100;
        crit = skill.crit + skill.lvUpCrit * more;
        slow = skill.slow + skill.lvUpSlow * more;
        stun = skill.stun + skill.lvUpStun * more;
        fallBack = skill.fallBack + skill.lvUpFallBack * more;
        atkRate = skill.atkRatePercent > 0 ? skill.atkRatePercent : skill.atkRate + skill.lvUpAtkRate * more;
        percentEffect = 100;
        atkRange = skill.atkRange + skill.lvUpAtkRange * more;
        timeSlow = duration = skill.duaration + skill.lvUpDuaration * more;
        CritRate = skill.critBuf + skill.lvUpCritBuf * more;
    }

    /// <summary>Takes over another bundle, but not its blood: who copies it is somebody else.</summary>
    public void CopyFromOther(HeroDataModel other)
    {
        damage = other.damage;
        atkRate = other.atkRate;
        CritRate = other.CritRate;
        crit = other.crit;
        bonusDamage = other.bonusDamage;
        slow = other.slow;
        stun = other.stun;
        armor = other.armor;
        atkRange = other.atkRange;
        fallBack = other.fallBack;
        percentEffect = other.percentEffect;
        regain = other.regain;
        timeSlow = other.timeSlow;
        duration = other.duration;
        listBuffSkill = other.listBuffSkill;
        _heroData = other._heroData;
    }

    // ---------------------------------------------------------------- buffs

    public void AdditionFromOther(HeroDataModel other)
    {
        Add(other, 1);
        atkRate *= 1 + other.atkRate / 100;
        duration = Math.Max(duration, other.duration);
    }

    public void ReduceFromOther(HeroDataModel other)
    {
        Add(other, -1);
        atkRate /= 1 + other.atkRate / 100;
    }

    void Add(HeroDataModel other, int sign)
    {
        damage += sign * other.damage;
        blood += sign * other.blood;
        crit += sign * other.crit;
        CritRate += sign * other.CritRate;
        slow += sign * other.slow;
        stun += sign * other.stun;
        armor += sign * other.armor;
        atkRange += sign * other.atkRange;
        fallBack += sign * other.fallBack;
        regain += sign * other.regain;
        timeSlow += sign * other.timeSlow;
    }

    /// <summary>
    /// Strengthens this bundle by a skill, measured by its own damage. It stays until RemoveBulfSkillActive takes it off.
    /// </summary>
    public void AddBulfFromSkill(SkillModel skill, CharacterModel? _hero)
    {
        var buff = new HeroDataModel { source = skill };
        buff.GetDataFromSkill(skill, _heroData!);
        AdditionFromOther(buff);
        listBuffSkill.Add(buff);
    }

    /// <summary>Takes off exactly what the skill gave, whatever has changed since.</summary>
    public void RemoveBulfSkillActive(SkillModel skill)
    {
        if (listBuffSkill.Find(b => ReferenceEquals(b.source, skill)) is not { } buff) return;
        ReduceFromOther(buff);
        listBuffSkill.Remove(buff);
    }

    /// <summary>Lets skills that strengthen count again after the stats were taken anew, measured by what they are now.</summary>
    public void GetDataFromListSkill(List<HeroDataModel> listBuffSkill)
    {
        foreach (var buff in listBuffSkill)
        {
            buff.GetDataFromSkill(buff.source!, _heroData!);
            AdditionFromOther(buff);
        }
    }
}
