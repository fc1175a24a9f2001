namespace Grimhold;

/// <summary>Each zone has three chests, which open one after the other with its stars. Each holds the key of a case.</summary>
static class ZoneChests
{
    public static readonly (int Stars, int CaseID)[] All = [(15, 2), (20, 3), (30, 4)];

    static readonly Stored<int> claimed = Stored.Int("zone.treasureClaim.");

    public static int Claimed(Zone zone) => Math.Max(0, claimed[zone.Id]);

    public static bool CanClaim(Zone zone) => Claimed(zone) is var next && next < All.Length && zone.Stars >= All[next].Stars;

    /// <summary>
    /// Marks the next chest as taken and answers what it holds; the caller gives that in the same frame. None if it is shut.
    /// </summary>
    public static LevelBonusItemModel? Take(Zone zone)
    {
        if (!CanClaim(zone)) return null;
        int next = Claimed(zone);
        claimed[zone.Id] = next + 1;
        return new() { bonusItemTypes = BonusItems.BonusItemType.Treasure, bonusValue = All[next].CaseID, numbBonus = 1 };
    }
}
