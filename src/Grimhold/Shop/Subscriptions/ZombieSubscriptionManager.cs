/*
 * Keeps the subscription rows of the database and adds up the bonuses of those that are unlocked.
 */
namespace Grimhold;

/// <summary>The subscriptions, and what they add.</summary>
public sealed class ZombieSubscriptionManager : Store<ZombieSubscriptionManager>
{
    public List<SubscriptionDBModel> listSubscription = [];

    protected override void Load() => listSubscription = Db.Table<SubscriptionDBModel>();

    /// <summary>
    /// Filtered anew for each sum, so a changed unlock counts from the next call on; with no row
    /// unlocked the sums are 0.
    /// </summary>
    IEnumerable<SubscriptionDBModel> Active => listSubscription.Where(row => row.unlock == 1);

    public int GetBossTicketBonus() => Active.Sum(row => row.bonusBossTicket);
    public float GetPercentBonusCoins() => Active.Sum(row => row.bonusGold);
    public float GetPercentBonusScrap() => Active.Sum(row => row.bonusScrap);
    public float GetPercentBonusToken() => Active.Sum(row => row.bonusToken);
    public float GetPercentRPPrestige() => Active.Sum(row => row.bonusRPPrestige);
    /// <summary>
    /// The day resets cut the total, not each row, to whole gems: two rows of 0.5 make one.
    /// </summary>
    public float GetCashBonus() => Active.Sum(row => row.bonusCash);

    /// <summary>Counted from 1; 0 if no gift waits.</summary>
    public int GetCurrentDailyBonus() => listSubscription.FindIndex(row => row is { unlock: 1, dailyBonus: 1 }) + 1;
}
