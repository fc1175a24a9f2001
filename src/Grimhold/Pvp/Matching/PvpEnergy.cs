namespace Grimhold;

/// <summary>Keeps the energy that a duel costs, and that comes back with time.</summary>
public static class PvpEnergy
{
    public const int ForMatch = 2, Full = 5;
    const int GemsInstead = 50;
    static readonly TimeSpan period = TimeSpan.FromMinutes(20);

    public static Price MatchPrice => Player.pvpEnergy >= ForMatch ? new(Currency.PvpEnergy, ForMatch) : Price.Gems(GemsInstead);

    /// <summary>Takes the energy for a match. The wait for new one begins with the first that is missing.</summary>
    public static bool TryPayMatch()
    {
        bool wasFull = Player.pvpEnergy >= Full;
        if (!Wallet.TryPay(MatchPrice, CurrencySpendSource.PVPEnergy)) return false;
        if (wasFull) Mark();
        return true;
    }

    public static bool IsRefilling => Player.pvpEnergy < Full && OstrelHelper.checkInternetAvail();

    public static DateTime NextRefill => PassedTime.OnClock(LastRefill() + period);

    /// <summary>Gives one energy for each period that has passed, up to full. Bought energy above that stays.</summary>
    public static void Refill()
    {
        double periods = (PassedTime.Now - LastRefill()) / period;
        if (periods < 1) return; // the clock was put forward to an hour that has been
        Mark();
        Add((int)Math.Min(periods, Math.Max(0, Full - Player.pvpEnergy)), CurrencySource.Other);
    }

    /// <summary>Gives energy; there may be none to give, as after a lost match or while it is full.</summary>
    public static void Add(int energy, CurrencySource source)
    {
        if (energy > 0) GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.PVPEnergy, 0, energy), source);
    }

    /// <summary>The time of the last refill. One that can't be read, or lies ahead, is now.</summary>
    static DateTime LastRefill()
    {
        if (Clock.TryRead(PVPEnergyTimeDBAssetData.GetEnergyTimeCounter(), out var last) && last <= PassedTime.Now) return last;
        Mark();
        return PassedTime.Now;
    }

    static void Mark() => PVPEnergyTimeDBAssetData.SetEnergyTimeCounter(Clock.Write(PassedTime.Now));
}
