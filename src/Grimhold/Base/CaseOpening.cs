namespace Grimhold;

/// Opens cases: draws, gives and counts at once, so that the save holds the prizes together with what they cost. Screens show them.
public static class CaseOpening
{
    /// Openings for each free case, and how many of them make a round.
    public const int Step = 5, Round = 20;

    /// What the free cases of a round are.
    static readonly int[] freeCases = [1, 1, 5, 3];

    /// What came out: the reward, its tier, and what it did if it was a hero.
    public readonly record struct Prize(Reward Reward, CaseRare Tier, GameItemManager.HeroGift Hero);

    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;

    /// Whoever calls has taken the price in the same frame.
    public static List<Prize> Open(TreaSureModel box, int count, bool byKey)
    {
        byKey &= box.treasurePriceType != TreasurePriceType.Subscription;
        Saved.OpenTreasure(box.id, count, byKey);
        return [.. Enumerable.Range(0, count).Select(_ => Draw(box, byKey))];
    }

    static Prize Draw(TreaSureModel box, bool byKey)
    {
        var entry = box.GetItemLootBox(byKey, out var tier);
        return new(Reward.Of(entry), tier, GameItemManager.GetInstance().ClaimTreasureItem(entry));
    }

    // ---------------------------------------------------------------- free cases

    public static TreaSureModel FreeCase(int crate) => LootBoxManager.GetInstance().GetTreaSureModelWithID(freeCases[crate - 1])!;

    public static bool IsClaimed(int crate) => Saved.freeTreasureOpen >= Step * crate;

    /// They are claimed in order.
    public static bool CanClaim(int crate) => Saved.progressOpen >= Step * crate && Saved.freeTreasureOpen == Step * (crate - 1);

    /// The last one begins the next round.
    public static Prize? OpenFree(int crate)
    {
        if (!CanClaim(crate)) return null;
        Saved.SetFreeTreasureOpen(Step * crate % Round);
        if (Saved.freeTreasureOpen == 0) Saved.SetProgressOpen(0);
        return Draw(FreeCase(crate), byKey: true);
    }
}
