namespace Grimhold;

/// <summary>
/// Computes the stats of one hero or ally from its record, its items, its pet and the player's research. Nothing is kept: a level
/// gained or an item raised counts from the next call; only a change of items, pet or hero wants SetHeroModel again.
/// </summary>
public class HeroData
{
    const float MostAttacks = 12, MostAttacksOfAllies = 8;

    public CharacterModel? curHero { get; set; }
    /// <summary>The save row of a main hero; none for allies, and for heroes who fight for the player without being his.</summary>
    public MainHeroesDBModel? heroDBModel { get; set; }
    /// <summary>The worn items: weapon, armour and artifact.</summary>
    public List<ItemModel> listItems = [];
    /// <summary>The id of the weapon's definition.</summary>
    public int weaponID;
    /// <summary>What others add, in percent, but for the armour, which is added as it is.</summary>
    public float dmgBuffPercent, hpBuffPercent, armorBuff, atkRangeBuff;
    /// <summary>What the hero's pet gives, in percent.</summary>
    public float dmgPetBuffPecent, hpPetBuffPercent, armorPetBuff, atkPetBuff;

    /// <summary>The research that counts for a hero of the other side in a duel; none for the player's own.</summary>
    IOpponentResearch? opponent;

    /// <summary>Tells whether the hero fights on the endless road, which asks more of heroes, and makes more of them.</summary>
    static bool IsEndless => Ground is { IsEndless: true };
    static IBattleground? Ground => Scene.Single<IBattleground>();

    // ---------------------------------------------------------------- whose stats

    public void SetHeroModel(CharacterModel hero)
    {
        curHero = hero;
        CheckPetBuff();
        if (hero.isSupport)
        {
            SetAlliesHeroModel(hero);
            return;
        }
        heroDBModel = Profile.listMainHeroesDB.GetValueOrDefault(hero.charID);
        Wear(heroDBModel);
    }

    /// <summary>
    /// Takes over a hero of the other side in a duel: nothing of what the player's hero of that name wears or keeps counts for him.
    /// </summary>
    public void SetOpponentModel(CharacterModel hero, ItemModel? weapon, IOpponentResearch research)
    {
        curHero = hero;
        opponent = research;
        listItems.Clear();
        if (weapon is not null) listItems.Add(weapon);
    }

    public void SetAlliesHeroModel(CharacterModel hero)
    {
        curHero = hero;
        if (Profile.listAllyHeroesDB.GetValueOrDefault(hero.index) is { } row) Wear(row);
    }

    void Wear(IWearsItems? row)
    {
        listItems.Clear();
        if (row is null) return;
        Wear(row.itemWeapon);
        Wear(row.itemArmor);
        Wear(row.itemArtifact);
        if (GetWeaponModel() is { } weapon) weaponID = weapon.itemID;

        void Wear(int stack)
        {
            if (stack > 0 && Profile.GetItemModelWithCounter(stack)?._itemModel is { } item) listItems.Add(item);
        }
    }

    public void CheckPetBuff()
    {
        if (curHero is { isSupport: false } hero && PetManager.GetInstance().WornBy(hero.charID) is { } pet) TakeBuffs(pet);
        else dmgPetBuffPecent = hpPetBuffPercent = armorPetBuff = atkPetBuff = 0;
    }

    /// <summary>Reckons as if the hero had this pet.</summary>
    public void TakeBuffs(PetModel pet)
    {
        dmgPetBuffPecent = pet.GetDamageBuff();
        hpPetBuffPercent = pet.GetHPBuff();
        armorPetBuff = pet.GetArmorBuff();
        atkPetBuff = pet.GetAtkBuff();
    }

    public CharacterModel? GetCurHero() => curHero;

    // ---------------------------------------------------------------- damage

    public double GetHeroDamage() =>
        opponent is not null ? GetHeroOpponentDamage() : GetDamage(IsEndless) * (1 + (dmgBuffPercent + dmgPetBuffPecent) / 100.0);
    public double GetHeroDamageEndless() => GetDamage(true);
    public double GetHeroOpponentDamage() => GetDamage(IsEndless);

    /// <summary>The hero's damage. Research counts: that of the opponent if there is one, else the player's.</summary>
    double GetDamage(bool isEndless)
    {
        if (curHero is null) return 0;
        var row = Row;
        double damage = row.damage + row._levelUpModel.damage * (Level - 1);
        damage = opponent?.GetHeroReSearchDamage(damage) ?? ReSearchSkillManager.GetInstance().GetHeroReSearchDamage(damage);
        float items = 0;
        foreach (var item in listItems)
            items += opponent?.GetItemDamage(item, item.level, curHero) ?? item.GetItemDamage(item.level, curHero);
        damage *= (1 + items / 100.0) * (1 + Items(static i => (i.inreaseDamage, i.lvUpInCreaseDamage)) / 100.0);
        return isEndless ? damage * EndlessFactor(GameConstant.dmgHeroFactor1, GameConstant.dmgHeroFactor2) : damage;
    }

    /// <summary>How many times as strong a hero is on the endless road. It grows by a step every so many levels.</summary>
    double EndlessFactor(double power, double levels) => 1 + Math.Pow(power, Math.Floor(RoadLevel / levels));

    /// <summary>
    /// The level that counts on the endless road. Heroes begin anew there, and allies do not: so these take the heroes' steps, and use no
    /// more of their own levels than the heroes have.
    /// </summary>
    int RoadLevel => curHero!.isSupport && IsEndless ? Ground!.HighestLevel : curHero.level;
    int Level => Math.Min(curHero!.level, RoadLevel) + levelsAhead;
    int levelsAhead;

    /// <summary>What the next level adds to one of the values, with all that the hero wears.</summary>
    public double GainOf(Func<HeroData, double> value)
    {
        double now = value(this);
        levelsAhead = 1;
        double then = value(this);
        levelsAhead = 0;
        return then - now;
    }

    /// <summary>What a critical hit adds, in percent.</summary>
    public float GetHeroCrit()
    {
        if (curHero is null) return 0;
        float crit = Own(static r => r.crit, static r => r.crit);
        foreach (var item in listItems) crit += item.GetItemCrit(item.level);
        return crit * CritFactor;
    }

    /// <summary>How often a hit is critical, in percent.</summary>
    public float GetHeroCritRate() =>
        curHero is null ? 0 : (Own(static r => r.critRate, static r => r.critRate) + Items(static i => (i.crit, i.lvUpCrit))) * CritFactor;

    float CritFactor => 1 + Items(static i => (i.critBufPecent, i.lvUpCritBufPecent)) / 100;

    // ---------------------------------------------------------------- life

    public float GetHeroArmor()
    {
        if (curHero is null) return 0;
        float armor = Own(static r => r.armor, static r => r.armor) + Items(static i => (i.armorBulf, i.lvUpArmorBulf));
        armor = armor * (1 + Items(static i => (i.armorBulfPecent, i.lvUpArmorBulfPecent)) / 100) + armorBuff;
        return armor + armor * armorPetBuff / 100;
    }

    public double GetHeroBlood() => GetBlood(IsEndless) * (1 + (hpBuffPercent + hpPetBuffPercent) / 100.0);
    public double GetHeroEndlessBlood() => GetBlood(true);

    double GetBlood(bool isEndless)
    {
        if (curHero is null) return 0;
        double blood = Own(static r => r.blood, static r => r.blood) + Items(static i => (i.bloodBulf, i.lvUpBloodBulf));
        blood *= 1 + Items(static i => (i.bloodBulfPecent, i.lvUpBloodBulfPecent)) / 100.0;
        return isEndless ? blood * EndlessFactor(GameConstant.hpHeroFactor1, GameConstant.hpHeroFactor2) : blood;
    }

    public float GetHeroRegain() => Own(static r => r.regain, static r => r.regain) + Items(static i => (i.regainBulf, i.lvUpRegainBulf));

    // ---------------------------------------------------------------- attacks

    /// <summary>The hero's attacks a second. Research and pet lift them over the cap.</summary>
    public float GetHeroAtkRate() => GetRate(atkPetBuff);
    public float GetHeroOpponentAtkRate() => GetRate(0);

    float GetRate(float ofPet)
    {
        if (curHero is null) return 0;
        float rate = Own(static r => r.atkRate, static r => r.atkRate);
        foreach (var item in listItems) rate += item.GetItemAtkRate(item.level, curHero);
        rate *= 1 + Items(static i => (i.atkRateBulfPecent, i.lvUpAtkRateBulfPecent)) / 100;
        rate = Math.Min(rate, curHero.isSupport ? MostAttacksOfAllies : MostAttacks);
        float more = ReSearchSkillManager.GetInstance().GetHeroAttackSpeed() + ofPet;
        return more > 0 ? rate + rate * more / 100 : rate;
    }

    public float GetHeroslow() => Own(static r => r.slow, static r => r.slow) + Items(static i => (i.slow, i.lvUpSlow));
    public float GetHeroStun() => Own(static r => r.stun, static r => r.stun) + Items(static i => (i.stun, i.lvUpStun));
    public float GetHeroFallback() => Own(static r => r.fallBack, static r => r.fallBack) + Items(static i => (i.fallBack, i.lvUpFallBack));
    public float GetHeroPercentEffect() => Own(static r => r.percentEffect, static r => r.percentEffect);
    public float GetHeroTimeSlow() => curHero!.timeSlow + Items(static i => (i.slowDuaration, 0));

    public float GetHeroAtkRange()
    {
        float range = Own(static r => r.atkRange, static r => r.atkRange) + Items(static i => (i.atkRange, i.lvUpAtkRange));
        return range + range * atkRangeBuff / 100;
    }

    /// <summary>The hero's range in duels, where weapons alone decide it.</summary>
    public float GetHeroPvPAtkRange()
    {
        float range = Items(static i => (i.pvpRange, 0));
        return range + range * atkRangeBuff / 100;
    }

    // ---------------------------------------------------------------- weapon

    public ItemModel? GetCurWeapon() => GetWeaponModel();

    public ItemModel? GetWeaponModel()
    {
        foreach (var item in listItems)
            if (item.itemType == ItemType.Weapon) return item;
        return null;
    }

    public float GetBulletSpeed() => GetWeaponModel()?.bulletModel.speed ?? 0;

    /// <summary>How many enemies a shot can pierce.</summary>
    public int GetNumbTarget() => GetWeaponModel()?.bulletModel.numbTarget ?? 0;

    /// <summary>The hero's damage a second, as screens show it.</summary>
    public double GetHeroDPS() => Math.Round(GetHeroDamage() * GetHeroAtkRate());

    /// <summary>The combat power by which heroes, allies and teams are compared.</summary>
    public long GetHeroCP() => (long)GetPower();

    /// <summary>The combat power with its fraction.</summary>
    public double GetPower()
    {
        float crits = 1 + GetHeroCritRate() / 100 * GetHeroCrit() / 100, armor = 1 + GetHeroArmor() * 0.05f;
        return GetHeroDamage() * GetHeroAtkRate() * crits * Math.Max(1, GetHeroBlood() * armor);
    }

    // ---------------------------------------------------------------- sums

    EvolutionLevel Row => curHero!.CurrentEvolution;

    /// <summary>What the hero has of something himself: a value of his evolution, and its growth with each level.</summary>
    float Own(Func<EvolutionLevel, float> value, Func<LevelUpCharacter, float> growth)
    {
        var row = Row;
        return value(row) + growth(row._levelUpModel) * (Level - 1);
    }

    float Items(Func<ItemModel, (float Value, float Growth)> of)
    {
        float sum = 0;
        foreach (var item in listItems)
        {
            var (value, growth) = of(item);
            sum += value + growth * (item.level - 1);
        }
        return sum;
    }
}
