namespace Grimhold;

/// <summary>Pays on a new day what the subscriptions pay by themselves.</summary>
sealed class SubscriptionDayReset : DayReset
{
    /// <summary>Comes after the day's free boss tickets, which only go to who has few.</summary>
    public override int Order => 1;

    public override void Run(bool isFirst)
    {
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        subscriptions.CheckDailyBonus();
        var (gems, tickets) = ((int)subscriptions.GetCashBonus(), subscriptions.GetBossTicketBonus());
        if (gems > 0) Player.IncreaseDiamond(gems, CurrencySource.Subscription);
        if (tickets > 0) BossTickets.Add(tickets);
    }
}
