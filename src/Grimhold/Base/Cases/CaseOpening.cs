namespace Grimhold;

/// <summary>
/// Opens cases: draws, gives and counts at once, so that the save holds the prizes together with what they cost. Screens show them.
/// </summary>
public static class CaseOpening
{
    /// <summary>How many openings earn a free case, and how many of them make a round.</summary>
    public const int Step = 5, Round = 20;

    /// <summary>The ids of the free cases of a round, in their order.</summary>
    static readonly int[] freeCases = [1, 1, 5, 3];

    /// <summary>What came out of a case: the reward, its tier, and what it did if it was a hero.</summary>
    public readonly record struct Prize(Reward Reward, CaseRare Tier, GameItemManager.HeroGift Hero);

    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;

    /// <summary>Opens a case several times. Whoever calls has taken the price in the same frame.</summary>
    public static List<Prize> Open(TreaSureModel box, int count, bool byKey)
    {
        byKey &= box.treasurePriceType != TreasurePriceType.Subscription;
        Saved.OpenTreasure(box.id, count, byKey);
        return [.. Enumerable.Range(0, count).Select(_ => Draw(box, byKey))];
    }

    /// <summary>Draws one prize, gives it, and counts it for quests.</summary>
    public static Prize Draw(TreaSureModel box, bool byKey)
    {
        Deeds.ChestsOpened(box);
        var entry = box.GetItemLootBox(byKey, out var tier);
        return new(Reward.Of(entry), tier, GameItemManager.GetInstance().ClaimTreasureItem(entry));
    }

    /// <summary>The best with things of a kind in it that the player can open now, by a key or for its price.</summary>
    /// <param name="gemsKept">So many gems shall be left.</param>
    public static TreaSureModel? BestWith(BonusItems.BonusItemType kind, double gemsKept = 0) =>
        LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel.FindLast(box => Holds(box, kind) && CanOpen(box, gemsKept));

    /// <summary>The first that brings things of a kind and can be had: it is sold, or there is a key to it.</summary>
    public static TreaSureModel? FirstWith(BonusItems.BonusItemType kind) =>
        LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel
            .Find(box => Holds(box, kind) && (LootBoxes.IsOnSale(box) || Saved.GetTreasureKey(box.id) > 0));

    /// <summary>The lock before all cases that bring things of a kind. Whoever holds a key sees the case.</summary>
    public static FeatureLockData.Lock LockOf(BonusItems.BonusItemType kind)
    {
        var door = FeatureLockData.Of("Cases");
        return door.IsLocked || FirstWith(kind) is not { } box || Saved.GetTreasureKey(box.id) > 0 ? door : LockOf(box) ?? door;
    }

    /// <summary>
    /// The lock before a case of its own. Those with pets and materials wait until the player can do something with what they hold.
    /// </summary>
    public static FeatureLockData.Lock? LockOf(TreaSureModel box) => LockOfUse(box.listItemsNormal[0].items.bonusItemTypes);

    /// <summary>The lock before what a player does with things of a kind; none if he can do it from the first.</summary>
    public static FeatureLockData.Lock? LockOfUse(BonusItems.BonusItemType kind) => kind switch
    {
        BonusItems.BonusItemType.AllyHero => FeatureLockData.Of("Allies"),
        BonusItems.BonusItemType.Pet => FeatureLockData.Of("Pets"),
        BonusItems.BonusItemType.Material or BonusItems.BonusItemType.Recipe => FeatureLockData.Of("Recipes"),
        _ => null
    };

    static bool Holds(TreaSureModel box, BonusItems.BonusItemType kind) =>
        box.listItemsMedium.Exists(one => one.items.bonusItemTypes == kind);

    static bool CanOpen(TreaSureModel box, double gemsKept) => Saved.GetTreasureKey(box.id) > 0
        || LootBoxes.IsOnSale(box) && Wallet.CanPay(LootBoxes.PriceOf(box, 1))
        && (CostOf(box, Currency.Gems) is var gems && gems == 0 || Player.diamond - gems >= gemsKept);

    /// <summary>What it takes of a currency to open a case once; nothing if there is a key to it.</summary>
    public static double CostOf(TreaSureModel box, Currency currency) =>
        Saved.GetTreasureKey(box.id) == 0 && LootBoxes.PriceOf(box, 1) is var price && price.Currency == currency ? price.Amount : 0;

    // ---------------------------------------------------------------- free cases

    public static int FreeCaseId(int crate) => freeCases[crate - 1];

    public static TreaSureModel FreeCase(int crate) => LootBoxManager.GetInstance().GetTreaSureModelWithID(FreeCaseId(crate))!;

    public static bool IsClaimed(int crate) => Saved.freeTreasureOpen >= Step * crate;

    /// <summary>Tells whether a free case can be claimed. They are claimed in order.</summary>
    public static bool CanClaim(int crate) => Saved.progressOpen >= Step * crate && Saved.freeTreasureOpen == Step * (crate - 1);

    /// <summary>Opens a free case. The last one begins the next round.</summary>
    public static Prize? OpenFree(int crate)
    {
        if (!CanClaim(crate)) return null;
        Saved.SetFreeTreasureOpen(Step * crate % Round);
        if (Saved.freeTreasureOpen == 0) Saved.SetProgressOpen(0);
        return Draw(FreeCase(crate), byKey: true);
    }
}
