namespace Grimhold;

/// <summary>
/// How strong items are: what each adds to the combat power of a hero, so that all kinds are measured like the hero himself.
/// </summary>
public sealed class ItemPower
{
    /// <summary>How often health comes back in a fight, roughly: so much of it counts as more health.</summary>
    const float Regains = 30;

    readonly HeroData stats = new();
    readonly ItemModel[] worn;
    /// <summary>What the hero is without anything of a kind: his power, and how much he is worth.</summary>
    readonly (double Power, double Worth)?[] without = new (double, double)?[(int)ItemType.Artifact + 1];

    /// <param name="hero">None: the one whom the player has in use.</param>
    public ItemPower(CharacterModel? hero)
    {
        stats.SetHeroModel(hero ?? Game.GetMainHero() ?? Game.GetMainHeroWithId(1)!);
        worn = [.. stats.listItems];
    }

    public long Of(ItemModel item)
    {
        if (item.itemType is not (ItemType.Weapon or ItemType.Armor or ItemType.Artifact)) return item.GetItemCP();
        stats.listItems.Clear();
        foreach (var other in worn)
            if (other.itemType != item.itemType) stats.listItems.Add(other);
        var bare = without[(int)item.itemType] ??= (stats.GetPower(), Worth);
        stats.listItems.Add(item);
        return bare.Worth > 0 ? (long)Math.Round((Worth / bare.Worth - 1) * bare.Power) : stats.GetHeroCP();
    }

    double Worth => stats.GetPower() * (1 + stats.GetHeroRegain() * Regains / Math.Max(stats.GetHeroBlood(), 1));
}
