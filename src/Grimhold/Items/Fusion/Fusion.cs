namespace Grimhold;

/// <summary>
/// Melts equal items into one of a higher rank. Three of a rank make one of the next, so each is worth a power of three in cards.
/// </summary>
public static class Fusion
{
    public static int CardsOf(int evolution) => (int)Math.Pow(3, evolution - 1);

    public static bool IsTop(ItemModel item) => item.evolutionLevel >= item.evolutionList.Count;

    /// <summary>What copies must be worth to bring an item to this evolution.</summary>
    public static int CardsNeeded(ItemModel item, int evolution) => CardsOf(evolution) - CardsOf(item.evolutionLevel);

    /// <summary>Tells whether the spare copies of an item are enough for its next rank.</summary>
    public static bool IsPaid(ItemModel item) => !IsTop(item) && new QuickFusion(item).Progress(item.evolutionLevel + 1) >= 1;

    public static bool CanMeltInto(ItemModel copy, ItemModel item) =>
        copy != item && copy.itemID == item.itemID && copy.evolutionLevel <= item.evolutionLevel && GameItemManager.IsSpare(copy);

    /// <summary>The level of what becomes of an item and its copies: the highest, for what was paid for must not melt away.</summary>
    public static int LevelOf(ItemModel item, IEnumerable<ItemModel> copies) => copies.Select(copy => copy.level).Append(item.level).Max();

    /// <summary>Fuses an item: takes the copies and raises it, if they are worth exactly that.</summary>
    public static bool Fuse(ItemModel item, IReadOnlyList<ItemModel> copies, int evolution)
    {
        if (evolution > item.evolutionList.Count || Profile.GetItemModelWithCounter(item.counterID) is not { } row
            || !copies.All(copy => CanMeltInto(copy, item))
            || copies.Count == 0 || copies.Sum(copy => CardsOf(copy.evolutionLevel)) != CardsNeeded(item, evolution)) return false;
        row.level = LevelOf(item, copies);
        foreach (var copy in copies) GameItemManager.GetInstance().RemoveItem(copy, 1);
        row.evolutionLevel = evolution;
        Save.SaveItems(row);
        ItemUpgrade.Changed.Raise();
        return true;
    }
}
