/*
 * Ties the week and month packs to their rows in ZombieSubscriptionManager: Fill shows the row's
 * first gift, and Grant begins the subscription from the date of purchase.
 */
namespace Grimhold;

/// <summary>The packs of the subscriptions. One begins with its first gift.</summary>
sealed class SubscriptionRule : PackRule
{
    public override bool Covers(int packID) => packID is Tariff.WeekSubscription or Tariff.MonthSubscription;

    /// <summary>
    /// The last moment counts as over: if DaysOf gives 7, a purchase at noon on the 1st ends at
    /// noon on the 8th.
    /// </summary>
    public override bool IsOver(int packID, DateTime bought) => bought.AddDays(Tariff.DaysOf(packID)) <= Clock.Now;

    public override void Fill(Purchase purchase)
    {
        // Cleared first, so the first gift replaces the rewards instead of joining them.
        purchase.Rewards.Clear();
        purchase.Rewards.AddRange(ZombieSubscriptionManager.FirstGift(ZombieSubscriptionManager.GetInstance().OfPack(purchase.PackID)));
    }

    public override void Grant(Purchase purchase) =>
        ZombieSubscriptionManager.GetInstance().Begin(ZombieSubscriptionManager.GetInstance().OfPack(purchase.PackID), purchase.Bought);

    public override bool Show(Purchase purchase)
    {
        SoundManager.GetInstance().PlaySound("You Win", 1);
        return false;
    }
}
