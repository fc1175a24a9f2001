namespace Grimhold;

/// <summary>
/// Reckons how much stronger the squad would be after something that the player can do now: its damage times its health, as heroes are
/// compared everywhere. 0.1 is a tenth. It looks at copies, so nothing that the player owns changes.
/// </summary>
sealed class SquadGrowth
{
    readonly HeroData stats = new();
    readonly double damage, health;

    public SquadGrowth()
    {
        foreach (var hero in CastleManager.GetInstance().Squad)
        {
            var own = Of(hero);
            damage += own.Damage;
            health += own.Health;
        }
    }

    (double Damage, double Health) Of(CharacterModel hero, ItemModel? item = null, PetModel? pet = null)
    {
        stats.SetHeroModel(hero);
        if (item is not null)
        {
            stats.listItems.RemoveAll(worn => worn.itemType == item.itemType);
            stats.listItems.Add(item);
        }
        if (pet is not null) stats.TakeBuffs(pet);
        double holds = Math.Max(1, stats.GetHeroBlood() * (1 + stats.GetHeroArmor() * 0.05));
        return (stats.GetPower() / holds, holds);
    }

    /// <summary>What it would add if a hero wore another thing, or had another pet.</summary>
    public double With(CharacterModel hero, ItemModel? item = null, PetModel? pet = null) => Between(Of(hero), Of(hero, item, pet));

    /// <summary>What more levels or stars would add.</summary>
    public double Grown(CharacterModel hero, int levels, int stars = 0)
    {
        var grown = new CharacterModel();
        grown.CopyDataFromOtherChar(hero);
        grown.level += levels;
        grown.evolutionLevel += stars;
        return Between(Of(hero), Of(grown));
    }

    /// <summary>What an ally more would add.</summary>
    public double Helped(CharacterModel ally) => Of(ally).Damage / damage;

    double Between((double Damage, double Health) now, (double Damage, double Health) then) =>
        (1 + (then.Damage - now.Damage) / damage) * (1 + (then.Health - now.Health) / health) - 1;
}
