namespace Grimhold;

/// <summary>A secret event: how many cards of each tier lie on its board, and what they may hide.</summary>
public class SecretEventModel
{
    public int id;
    [Names("term")] public string name = "", description = "";
    public int numbNormalSlot = 10, numbMediumSlot = 5, numbHardSlot = 5, numbSuperHardSlot = 5, numbGrandPrizeSlot = 5;
    public StarRewardModel listItemsNormal = new(), listItemsMedium = new(), listItemsHard = new(), listItemsSuperHard = new();
    public List<StarRewardModel> listItemsGrandPrize = [];

    (StarRewardModel Pool, int Count)[] Tiers =>
    [
        (listItemsNormal, numbNormalSlot), (listItemsMedium, numbMediumSlot), (listItemsHard, numbHardSlot),
        (listItemsSuperHard, numbSuperHardSlot)
    ];

    /// <summary>The ordinary cards of a board, tier by tier.</summary>
    public List<LevelBonusItemModel> GetListItemPrize()
    {
        List<LevelBonusItemModel> drawn = [];
        foreach (var (pool, count) in Tiers)
            for (int i = 0; i < count; i++) drawn.Add(pool.GetRandomItemBonus(drawn));
        return drawn;
    }

    /// <summary>How many prizes of luck a card of so much money is worth at least: boards lie in the save without it.</summary>
    public float PrizesOf(BonusItems.BonusItemType money, long amount) => Tiers.SelectMany(tier => tier.Pool.listbonusItem)
        .FirstOrDefault(entry => entry.bonusItemTypes == money && entry.bonusValue == amount)?.prizes ?? 0;

    /// <summary>
    /// The position of a grand prize that was neither won nor lies on the board already. If there is none, it is the position of any.
    /// </summary>
    public int GetGrandPrize(string[] listidOpen, List<int> listHasOwner)
    {
        var candidates = listItemsGrandPrize.FindAll(set => !listidOpen.Contains($"{set.id}") && !listHasOwner.Contains(set.id));
        if (candidates.Count == 0) candidates = listItemsGrandPrize.FindAll(set => !listHasOwner.Contains(set.id));
        return candidates.Count == 0 ? 0 : listItemsGrandPrize.IndexOf(Rand.Of(candidates));
    }
}

public class ListSecretEventData
{
    public List<SecretEventModel> listSecretEventModel = [];
}
