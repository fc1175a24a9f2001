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

    static bool IsWithoutEnd => IsVip && End is null;

    /// <summary>Begins a month as VIP. It comes on top of one that runs, and opens today's gems again.</summary>
    public void BeginMonth()
    {
        var today = PassedTime.Now.Date;
        Begin(IsWithoutEnd ? "" : Clock.Write((End > today ? End.Value : today).AddDays(MonthDays)));
        AreGemsLeft.Value = true;
    }

    /// <summary>
    /// Takes over a month that another castle of the player's had: with those of this one it has followed each other by the days on which
    /// they were bought, and what is left of them counts.
    /// </summary>
    public void AddMonth(DateTime bought)
    {
        var end = DateTime.MinValue;
        foreach (var day in IAPStoreManager.GetInstance().DaysOf(MonthPack).Append(bought).Order())
            end = (day > end ? day : end).AddDays(MonthDays);
        end = PassedTime.Of(end);
        if (!IsWithoutEnd && end > PassedTime.Now && !(end <= End)) Begin(Clock.Write(end));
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
