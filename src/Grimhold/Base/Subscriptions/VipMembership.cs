namespace Grimhold;

/// <summary>Being a VIP, for a month or for good, and the gems that it brings each day.</summary>
public sealed class VipMembership : Store<VipMembership>
{
    public const int MonthPack = 100, Pack = 5000, SalePack = 5001, MonthDays = 30, DailyGems = 100;
    const int Level = 2;

    /// <summary>Whether a VIP still has today's gems to fetch. A day on which he was none has none, also afterwards.</summary>
    internal static readonly Stored<bool> AreGemsLeft = Stored.Switch("VipUserDailyGift");

    /// <summary>The end of a month by <see cref="PassedTime"/>, in saves of earlier builds.</summary>
    static readonly Stored<string> ends = Stored.Text("vip.ends");

    PaidTime months = null!;

    public Signal Changed { get; } = new();

    public static bool IsVip => Player.vipLevel >= Level;

    protected override void Load()
    {
        months = new("vip.months");
        if (months.IsNoted || IsVip && ends.Value == "") return;
        var bought = IAPStoreManager.GetInstance().DaysOf(MonthPack).ToList();
        if (Clock.TryRead(ends.Value, out var end)) months.TakeOver(end, MonthDays, bought.Count);
        // That mark is lost if the clock once stood in another year; the days of the purchases are not.
        months.RunUntil(EndAfter(bought.Where(day => day < Clock.Now.Date)));
    }

    /// <summary>Tells whether the player is a VIP, for what only they get: who is none is shown how to become one.</summary>
    public static bool Require()
    {
        if (!IsVip) Main.ShowPopupBecomeVip();
        return IsVip;
    }

    public static bool IsForGood =>
        IAPStoreManager.GetInstance().CheckIAPPackage(Pack) || IAPStoreManager.GetInstance().CheckIAPPackage(SalePack);

    /// <summary>The end of a month as VIP, as the clock will show it; none for who has bought none, or is VIP for good.</summary>
    public static DateTime? End => GetInstance().months.End;

    bool IsWithoutEnd => IsVip && !months.IsBought;

    public void BeginForGood()
    {
        months.Clear();
        Raise();
    }

    /// <summary>Begins a month as VIP. It comes on top of one that runs, and opens today's gems again.</summary>
    public void BeginMonth()
    {
        if (!IsWithoutEnd) months.Add(Clock.Now.Date, MonthDays);
        Raise();
        AreGemsLeft.Value = true;
    }

    /// <summary>
    /// Takes over a month that another castle of the player's had: with those of this one it has followed each other by the days on which
    /// they were bought, and what is left of them counts.
    /// </summary>
    public void AddMonth(DateTime bought)
    {
        if (IsWithoutEnd) return;
        months.RunUntil(EndAfter(IAPStoreManager.GetInstance().DaysOf(MonthPack).Append(bought)));
        if (months.IsRunning) Raise();
    }

    /// <summary>The end of months that were bought on these days.</summary>
    static DateTime EndAfter(IEnumerable<DateTime> days)
    {
        var end = DateTime.MinValue;
        foreach (var day in days.Order()) end = (day > end ? day : end).AddDays(MonthDays);
        return end;
    }

    void Raise()
    {
        if (!IsVip) AreGemsLeft.Value = true;
        Player.vipLevel = Level;
        Changed.RaiseLater();
    }

    /// <summary>Lets months end with the date, or go on, if the clock is back from a wrong one.</summary>
    public void Follow()
    {
        months.Follow();
        int level = months.IsRunning ? Level : Level - 1;
        if (!months.IsBought || level == Player.vipLevel) return;
        Player.vipLevel = level;
        Changed.RaiseLater();
    }

    public bool AreGemsWaiting => IsVip && AreGemsLeft.Value;

    public bool ClaimGems()
    {
        if (!AreGemsWaiting) return false;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Gem, 0, DailyGems), CurrencySource.Subscription);
        AreGemsLeft.Value = false;
        Changed.RaiseLater();
        return true;
    }
}
