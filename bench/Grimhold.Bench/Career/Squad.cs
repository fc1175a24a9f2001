namespace Grimhold.Bench;

/// <summary>The heroes on the wall, and what they are worth.</summary>
static class Squad
{
    static readonly HeroData stats = new();

    public static CastleDBModel Row => CastleManager.GetInstance().curCastleDBModel;
    public static List<CharacterModel> Heroes => [.. CastleManager.GetInstance().Squad];
    public static double Power => Heroes.Sum(Damage);

    /// <summary>What a hero does in a second, with the worth of his kind of weapon.</summary>
    public static double Damage(CharacterModel hero)
    {
        stats.SetHeroModel(hero);
        return stats.GetHeroDamage() * stats.GetHeroAtkRate() * Crowd(Equipment.WornBy(hero, ItemType.Weapon)!.weaponType);
    }

    /// <summary>What a kind of weapon is worth beyond its steady fire, for some hit many: found with equal squads.</summary>
    public static double Crowd(WeaponType kind) => kind switch
    {
        WeaponType.Smg => 0.8,
        WeaponType.ShotGun => 1.7,
        WeaponType.Sniper => 1.2,
        WeaponType.Missile => 1.2,
        WeaponType.Scifi => 1.25,
        _ => 1
    };

    public static double Blood(CharacterModel hero)
    {
        stats.SetHeroModel(hero);
        return stats.GetHeroBlood();
    }

    /// <summary>All that wins a stage, as the player has it now.</summary>
    public static Fights.Expected Lineup(StagePlace stage, Fight fight) => new()
    {
        zoneID = stage.zoneID,
        id = stage.stageID,
        squad = [.. Heroes.Select(MemberOf)],
        castle = Row.level,
        perks = [.. Perks.Owned.Select(perk => new[] { perk.skillID, perk.curLevel })],
        machines = [.. CannonManager.GetInstance().listCannonModel.Select(cannon => cannon.isUnlock ? cannon.level : 0)],
        allies = [.. CastleManager.GetInstance().listSupportHero.Values.Select(AllyOf)],
        pets = [.. Heroes.Select(PetOf)],
        won = fight.IsWon,
        seconds = Math.Round(fight.Seconds),
        castleHP = Math.Round(fight.Left, 2),
        coins = Math.Round(stage.DayCoins),
        onStreet = Math.Round(fight.Horde.Mean, 1),
        damage = Math.Round(Heroes.Sum(hero => Damage(hero) / Crowd(Equipment.WornBy(hero, ItemType.Weapon)!.weaponType))),
        blood = Math.Round(Heroes.Sum(Blood))
    };

    static int[] AllyOf(CharacterModel ally)
    {
        int[] own = [ally.charID, ally.level, ally.evolutionLevel];
        return Equipment.WornBy(ally, ItemType.Weapon) is { } weapon ? [.. own, weapon.itemID, weapon.level, weapon.evolutionLevel]
            : [.. own, 0, 0, 0];
    }

    static int[] PetOf(CharacterModel hero) =>
        PetManager.GetInstance().WornBy(hero.charID) is { petDBModel: var pet } ? [pet.petID, pet.level, pet.evolutionLevel] : [];

    static Fights.Member MemberOf(CharacterModel hero)
    {
        var weapon = Equipment.WornBy(hero, ItemType.Weapon)!;
        return new()
        {
            heroID = hero.charID,
            level = hero.level,
            evolutionLevel = hero.evolutionLevel,
            skillLevel = (int)Math.Round(hero.skillList.Average(skill => skill.level)),
            itemWeapon = weapon.itemID,
            itemLevel = weapon.level,
            itemEvolution = weapon.evolutionLevel,
            gear = [.. new[] { ItemType.Armor, ItemType.Artifact }.Select(kind => Equipment.WornBy(hero, kind)).OfType<ItemModel>()
                .Select(item => new[] { item.itemID, item.level })]
        };
    }

    /// <summary>How good a hero would be if all had the same levels, stars and weapons.</summary>
    public static double Talent(CharacterModel hero) => hero.evolutionList[0].damage;

    /// <summary>What a level more would add to damage and health of the wall, in parts of both; health counts a third.</summary>
    public static double GainOfLevel(CharacterModel hero)
    {
        double damage = Damage(hero), blood = Blood(hero), power = Power, wall = Heroes.Sum(Blood);
        hero.level++;
        double gain = (Damage(hero) - damage) / power + (Blood(hero) - blood) / wall / 3;
        hero.level--;
        return gain;
    }

    public static double GainOfLevel(CharacterModel hero, ItemModel weapon)
    {
        double damage = Damage(hero);
        weapon.level++;
        double gain = Damage(hero) - damage;
        weapon.level--;
        return gain;
    }
}
