namespace Grimhold;

/// <summary>
/// Reckons how much stronger the squad would be after something that the player can do now: its damage times its health, as heroes are
/// compared everywhere, with what skills add to the damage. 0.1 is a tenth. Nothing that the player owns changes.
/// </summary>
sealed class SquadGrowth
{
    /// <summary>How many enemies an area skill strikes.</summary>
    const float Struck = 4;

    /// <summary>The part of a passive that grows with each fallen enemy, on average of a battle.</summary>
    const float Stacked = 0.5f;

    /// <summary>What an ally adds beside his shots, by his rarity, for he mends, holds up or strengthens.</summary>
    static readonly double[] ofAnAlly = [0.01, 0.02, 0.03, 0.09];

    /// <summary>The seconds of a battle in which the wall is hurt and mends itself.</summary>
    const double Hurt = 60;

    readonly HeroData stats = new();
    /// <summary>The damage of all shots, with that of the skills, and the health.</summary>
    readonly double shots, damage, health, blood;

    static IEnumerable<CharacterModel> Squad => CastleManager.GetInstance().Squad;

    public SquadGrowth()
    {
        foreach (var hero in Squad)
        {
            stats.SetHeroModel(hero);
            shots += Shots;
        }
        foreach (var hero in Squad)
        {
            var own = Of(hero);
            damage += own.Damage;
            health += own.Health;
            blood += stats.GetHeroBlood();
        }
    }

    double Health => Math.Max(1, stats.GetHeroBlood() * (1 + stats.GetHeroArmor() * 0.05));
    double Shots => stats.GetPower() / Health;

    (double Damage, double Health) Of(CharacterModel hero, ItemModel? item = null, PetModel? pet = null)
    {
        stats.SetHeroModel(hero);
        if (item is not null) PutOn(item);
        if (pet is not null) stats.TakeBuffs(pet);
        double skills = 0;
        if (!hero.isSupport)
            foreach (var skill in hero.skillList)
                if (hero.evolutionLevel >= skill.characterEvolution) skills += Worth(skill);
        return (Shots + skills, Health);
    }

    /// <summary>What a skill of the hero whose stats these are adds to the damage a second, used whenever it is ready.</summary>
    double Worth(SkillModel skill)
    {
        double pause = Math.Max(1, skill.GetSkillCoolDown());
        if (skill.Kind == SkillKind.Active && skill.targetType == SkillTarget.Enemy)
            return stats.GetHeroDamage() * skill.GetSkillDamage() / 100 * Math.Max(Struck, skill.numbAttack) / pause;
        float more = skill.GetSkillDamageBulf() + skill.GetSkillRateBulf() + skill.GetSkillCritBulf() * stats.GetHeroCrit() / 100
            + skill.GetBonusDamageKill() * skill.maxStack * Stacked;
        double lasts = skill.Kind == SkillKind.Active ? Math.Min(1, skill.GetSkillDuration() / pause) : 1;
        return (skill.skillTypes == SkillType.BulfAll ? Math.Max(shots, Shots) : Shots) * more / 100 * lasts;
    }

    /// <summary>What it would add if a hero wore another thing, or had another pet.</summary>
    public double With(CharacterModel hero, ItemModel? item = null, PetModel? pet = null) => Between(Of(hero), Of(hero, item, pet));

    /// <summary>What more levels or stars would add.</summary>
    public double Grown(CharacterModel hero, int levels, int stars = 0) => Between(Of(hero), Of(Copy(hero, levels, stars)));

    /// <summary>
    /// How strong somebody would be in a hero's place, to that one: with his weapon if it suits both, and without skills, for these are
    /// learnt later.
    /// </summary>
    public double Compare(CharacterModel hero, CharacterModel other)
    {
        stats.SetHeroModel(hero);
        double now = Shots;
        stats.SetHeroModel(other);
        if (Equipment.WornBy(hero, ItemType.Weapon) is { } weapon && Equipment.Fits(weapon, other)) PutOn(weapon);
        return Shots / now;
    }

    /// <summary>Lets the hero whose stats these are wear another thing.</summary>
    void PutOn(ItemModel item)
    {
        stats.listItems.RemoveAll(worn => worn.itemType == item.itemType);
        stats.listItems.Add(item);
    }

    /// <summary>A hero as he would be with more levels or stars.</summary>
    public static CharacterModel Copy(CharacterModel hero, int levels, int stars)
    {
        var grown = new CharacterModel();
        grown.CopyDataFromOtherChar(hero);
        grown.level += levels;
        grown.evolutionLevel += stars;
        return grown;
    }

    /// <summary>What a skill would add at another level.</summary>
    public double Taught(CharacterModel hero, SkillModel skill, int level)
    {
        stats.SetHeroModel(hero);
        return (Worth(skill.At(level)) - Worth(skill)) / damage;
    }

    /// <summary>What a perk would add at another level.</summary>
    public double Researched(ReSearchSkillModel perk, int level)
    {
        int now = perk.curLevel;
        try
        {
            perk.curLevel = level;
            var then = new SquadGrowth();
            return then.damage / damage * (then.health / health) - 1;
        }
        finally
        {
            perk.curLevel = now;
        }
    }

    public static double SkillsOf(GameItemsType ally) => ofAnAlly[(int)ally];

    /// <summary>What an ally more would add, or one with more levels.</summary>
    public double Helped(CharacterModel ally, int levels = 0) => levels == 0 ? Of(ally).Damage / damage + SkillsOf(ally.gameItemType)
        : (Of(Copy(ally, levels, 0)).Damage - Of(ally).Damage) / damage;

    /// <summary>What it would add if the wall mended itself by more each second.</summary>
    public double Mended(double more) => more * Hurt / blood;

    double Between((double Damage, double Health) now, (double Damage, double Health) then) =>
        (1 + (then.Damage - now.Damage) / damage) * (1 + (then.Health - now.Health) / health) - 1;
}
