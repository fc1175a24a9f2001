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
    public void BeginMonth()
    {
        var from = End > PassedTime.Now ? End.Value : PassedTime.Now.Date;
        Begin(IsVip && End is null ? "" : Clock.Write(from.AddDays(MonthDays)));
        AreGemsLeft.Value = true;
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
