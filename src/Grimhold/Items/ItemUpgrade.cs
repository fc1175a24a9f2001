namespace Grimhold;

/// <summary>What every way to raise an item has in common.</summary>
static class ItemUpgrade
{
    const float Growth = 1.07f;

    /// <summary>After items have changed: a level, a wearer, a new one. Screens that show some look again.</summary>
    public static Signal Changed { get; set; } = new();

    static ItemUpgrade() => World.Reset += Changed.RemoveAll;

    /// <summary>Of a weapon's next level.</summary>
    public static double ScrapPrice(ItemModel item) => Math.Floor(Math.Pow(Growth, item.level - 1) * item.lvUpGold);

    /// <summary>Writes the item's new level together with the balance that paid for it, and counts it for the quests.</summary>
    public static void Write(ItemModel item)
    {
        Save.SavePlayerData();
        if (Profile.listAllItemsDB.TryGetValue(item.counterID, out var row))
        {
            (row.level, row.evolutionLevel) = (item.level, item.evolutionLevel);
            Save.SaveItems(row);
        }
        Save.SaveCurrentUpgradeQuest((int)QuestModel.UpgradeQuestTarget.Items, 1);
        SingletonClass<PlayerController>.Instance?.UpdatePlayerData();
        Changed.Raise();
    }
}
