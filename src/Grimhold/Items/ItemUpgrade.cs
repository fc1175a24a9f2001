namespace Grimhold;

/// <summary>Sells the levels of items, and writes them. They cost the same wherever they are bought.</summary>
static class ItemUpgrade
{
    const float Growth = 1.07f;

    /// <summary>Raised after items have changed: a level, a wearer, a new one. Screens that show some look again.</summary>
    public static Signal Changed { get; } = new();

    public static bool IsTop(ItemModel item) => item.level >= ItemStats.MaxLevel(item);

    /// <summary>The price of a weapon's next level in scrap.</summary>
    public static Price ScrapPrice(ItemModel weapon) => Price.Scrap(Math.Floor(Math.Pow(Growth, weapon.level - 1) * weapon.lvUpGold));

    /// <summary>The gems that the player has to have for a level; they are not spent.</summary>
    public static Price GemsToHold(ItemModel item) => Price.Gems((long)item.lvUpGem * item.level);

    /// <summary>A weapon as all the player's scrap would make it.</summary>
    public static ItemModel Raised(ItemModel weapon)
    {
        var copy = ItemStats.Preview(weapon, Math.Max(1, weapon.level), weapon.evolutionLevel);
        double scrap = Player.scrap;
        while (!IsTop(copy) && (scrap -= ScrapPrice(copy).Amount) >= 0) copy.level++;
        return copy;
    }

    /// <summary>Raises an item: pays, writes the new level and counts it for the quests; or tells the player what is lacking.</summary>
    public static bool TryRaise(ItemModel item, Price price, int levels = 1)
    {
        if (!Wallet.TryPay(price, CurrencySpendSource.UpgradeItem)) return false;
        item.level += levels;
        if (Profile.GetItemModelWithCounter(item.counterID) is { } row) Save.SaveItems(row);
        Deeds.ItemUpgraded();
        Changed.Raise();
        return true;
    }
}
