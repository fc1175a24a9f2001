namespace Grimhold;

/// <summary>Being a VIP, for a month or for good, and the gems that it brings each day.</summary>
public sealed class VipMembership : Store<VipMembership>
{
    public const int MonthPack = 100, Pack = 5000, SalePack = 5001, MonthDays = 30, DailyGems = 100;
    const int Level = 2;

    /// <summary>Remembers whether today's gems have not been fetched yet, by a VIP or by whoever may still become one today.</summary>
    internal static readonly Stored<bool> AreGemsLeft = Stored.Switch("VipUserDailyGift");

    static readonly Stored<string> ends = Stored.Text("vip.ends");

    public Signal Changed { get; } = new();

    public static bool IsVip => Player.vipLevel >= Level;

    /// <summary>Tells whether the player is a VIP, for what only they get: who is none is shown how to become one.</summary>
    public static bool Require()
    {
        if (!IsVip) Main.ShowPopupBecomeVip();
        return IsVip;
    }

    public static bool IsForGood =>
        IAPStoreManager.GetInstance().CheckIAPPackage(Pack) || IAPStoreManager.GetInstance().CheckIAPPackage(SalePack);

    /// <summary>The end of a month as VIP, by <see cref="PassedTime"/>; none for who has bought none, or is VIP for good.</summary>
    public static DateTime? End => Clock.TryRead(ends.Value, out var end) ? end : null;

    public void BeginForGood() => Begin("");

    /// <summary>Begins a month as VIP. It comes on top of one that runs, and opens today's gems again.</summary>
    /// <param name="bought">The day of a month that another castle of the player's had: it may be over.</param>
    public void BeginMonth(DateTime? bought = null)
    {
        var from = bought ?? PassedTime.Now.Date;
        var end = (End > from ? End.Value : from).AddDays(MonthDays);
        bool isForGood = IsVip && End is null;
        if (end > PassedTime.Now)
        {
            Begin(isForGood ? "" : Clock.Write(end));
            AreGemsLeft.Value = true;
        }
        else if (!isForGood) ends.Value = Clock.Write(end); // the next one can have been bought while it ran
    }

    void Begin(string end)
    {
        Player.vipLevel = Level;
        ends.Value = end;
        Changed.RaiseLater();
    }

    public void EndIfOver()
    {
        if (!(End <= PassedTime.Now)) return;
        Player.vipLevel = Level - 1;
        ends.Value = "";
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
