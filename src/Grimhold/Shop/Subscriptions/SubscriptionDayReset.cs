namespace Grimhold;

/// <summary>What the subscriptions pay by themselves, once for each date.</summary>
sealed class SubscriptionDayReset : DayReset
{
    /// <summary>A clock that is set back and forth begins the same day again.</summary>
    const string PaidKey = "subscription.paid";

    /// <summary>After the day's free boss tickets, which only go to who has few.</summary>
    public override int Order => 1;

    public override void Run(bool isFirst)
    {
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        subscriptions.CheckDailyBonus();
        var (gems, tickets) = ((int)subscriptions.GetCashBonus(), subscriptions.GetBossTicketBonus());
        if (gems + tickets == 0 || Clock.TryRead(Property.GetText(PaidKey), out var paid) && paid.Date >= Clock.Now.Date) return;
        if (gems > 0) Player.IncreaseDiamond(gems, CurrencySource.Subscription);
        BossTickets.Add(tickets);
        Property.SetText(PaidKey, Clock.Write(Clock.Now));
    }
}
