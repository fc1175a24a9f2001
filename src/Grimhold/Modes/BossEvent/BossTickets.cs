using static Grimhold.BossTicketDBAssetData;

namespace Grimhold;

/// <summary>Keeps the tickets, of which a fight of the boss event costs one. They come back with time, up to a few.</summary>
public static class BossTickets
{
    const int RefilledTo = 5;

    public static readonly Price OfFight = new(Currency.BossTickets, 1), OfOne = Price.Gems(50);

    public static void Add(int tickets) => SetBossTicket(GetBossTicket() + tickets);

    /// <summary>Takes tickets. The wait for new ones begins with the first that is missing.</summary>
    internal static void Take(int tickets)
    {
        if (GetBossTicket() >= RefilledTo) Restart();
        SetBossTicket(GetBossTicket() - tickets);
    }

    /// <summary>Gives what time has brought, and answers when the next one comes. None for who has enough, or no connection.</summary>
    public static DateTime? Refill()
    {
        if (GetBossTicket() >= RefilledTo || !OstrelHelper.checkInternetAvail()) return null;
        if (!Clock.TryRead(BossTicketTimeDBAssetData.GetBossTicketTimeCounter(), out var start) || start > PassedTime.Now)
            start = Restart();
        int periods = (int)((PassedTime.Now - start).TotalSeconds / Remote.timeCounterTicket);
        if (periods > 0)
        {
            SetBossTicket(Math.Min(GetBossTicket() + periods, RefilledTo));
            start = Restart();
        }
        return GetBossTicket() < RefilledTo ? PassedTime.OnClock(start.AddSeconds(Remote.timeCounterTicket)) : null;
    }

    static DateTime Restart()
    {
        BossTicketTimeDBAssetData.SetBossTicketTimeCounter(Clock.Write(PassedTime.Now));
        return PassedTime.Now;
    }
}
