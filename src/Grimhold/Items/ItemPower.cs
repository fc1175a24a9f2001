namespace Grimhold;

/// <summary>
/// How strong items are, as one number to order them by. A weapon has its own combat power. Armour and artifacts strike no
/// blow: theirs is what they add to the power of a hero, in thousandths.
/// </summary>
public sealed class ItemPower
{
    /// <summary>How often health comes back in a fight, roughly: so much of it counts as more health.</summary>
    const float Regains = 30;

    readonly HeroData stats = new();
    readonly ItemModel[] worn;
    double? withoutArmor, withoutArtifact;

    /// <param name="hero">None: the one whom the player has in use.</param>
    public ItemPower(CharacterModel? hero)
    {
        stats.SetHeroModel(hero ?? Game.GetMainHero() ?? Game.GetMainHeroWithId(1)!);
        worn = [.. stats.listItems];
    }

    public long Of(ItemModel item)
    {
        if (item.itemType is not (ItemType.Armor or ItemType.Artifact)) return item.GetItemCP();
        stats.listItems.Clear();
        foreach (var other in worn)
            if (other.itemType != item.itemType) stats.listItems.Add(other);
        double without = item.itemType == ItemType.Armor ? withoutArmor ??= Worth : withoutArtifact ??= Worth;
        stats.listItems.Add(item);
        return without > 0 ? (long)Math.Round((Worth / without - 1) * 1000) : 0;
    }

    /// <summary>
    /// The hero gains by wearing it. A weapon's own power knows neither his critical hits nor his base values, so a stronger
    /// one can make him weaker.
    /// </summary>
    public bool Helps(ItemModel item)
    {
        stats.listItems = [.. worn];
        double before = Worth;
        stats.listItems = [.. worn.Where(other => other.itemType != item.itemType), item];
        return Worth > before;
    }

    double Worth => stats.GetPower() * (1 + stats.GetHeroRegain() * Regains / Math.Max(stats.GetHeroBlood(), 1));
}
