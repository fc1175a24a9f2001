namespace Grimhold;

/// <summary>Being a VIP, for a month or for good, and the gems that it brings each day.</summary>
public sealed class VipMembership : Store<VipMembership>
{
    public const int MonthPack = 100, Pack = 5000, SalePack = 5001, DailyGems = 100;
    const int Level = 2, MonthDays = 30;
    const string ClaimedKey = "vip.gems.day", EndsKey = "vip.ends";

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
    public static DateTime? End => Clock.TryRead(Property.GetText(EndsKey), out var end) ? end : null;

    public void BeginForGood() => Begin("");

    /// <summary>Begins a month as VIP. It comes on top of one that runs, and opens today's gems again.</summary>
    public void BeginMonth()
    {
        var from = End > PassedTime.Now ? End.Value : PassedTime.Now.Date;
        Begin(IsVip && End is null ? "" : Clock.Write(from.AddDays(MonthDays)));
        Property.SetInt(ClaimedKey, 0);
    }

    void Begin(string end)
    {
        Player.vipLevel = Level;
        Property.SetText(EndsKey, end);
        Changed.RaiseLater();
    }

    public void EndIfOver()
    {
        if (!(End <= PassedTime.Now)) return;
        Player.vipLevel = Level - 1;
        Property.SetText(EndsKey, "");
        Changed.RaiseLater();
    }

    public bool AreGemsWaiting => IsVip && Property.GetInt(ClaimedKey) != Days.Number;

    public bool ClaimGems()
    {
        if (!AreGemsWaiting) return false;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Gem, 0, DailyGems), CurrencySource.Subscription);
        Property.SetInt(ClaimedKey, Days.Number);
        Property.SetInt("VipUserDailyGift", 0);
        Changed.RaiseLater();
        return true;
    }
}
