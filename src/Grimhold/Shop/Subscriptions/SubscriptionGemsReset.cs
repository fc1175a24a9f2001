namespace Grimhold;

sealed class SubscriptionGemsReset : DayReset
{
    /// <summary>A clock that is set back and forth begins the same day again.</summary>
    const string PaidKey = "subscription.gems.paid";

    public override void Run(bool isFirst)
    {
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        subscriptions.CheckDailyBonus();
        if ((int)subscriptions.GetCashBonus() is not (> 0 and var gems) || Clock.TryRead(Property.GetText(PaidKey), out var paid) && paid.Date >= Clock.Now.Date) return;
        Player.IncreaseDiamond(gems, CurrencySource.Subscription);
        Property.SetText(PaidKey, Clock.Write(Clock.Now));
    }
}
