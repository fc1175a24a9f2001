/*
 * Passes currency gains, currency spending and level results to whatever delegate is set in the
 * static Service. The public methods only pick an event name and a source, and all go through
 * Send, which makes the call and catches what it throws. GetInstance supplies the component,
 * creating it on a node of its own on first need.
 */
namespace Grimhold;

/// <summary>Tells the analytics service what players gain and spend.</summary>
public sealed class FireBaseReportManager : Component
{
    static FireBaseReportManager? instance;

    /// <summary>Receives the name of each event, where the money came from or went, and how much it was. None without a service.</summary>
    public static Action<string, string, double>? Service { get; set; }

    /// <summary>
    /// Makes a new node when OrNull yields nothing for the stored reference, so callers need not
    /// place the component in a scene first.
    /// </summary>
    public static FireBaseReportManager GetInstance()
    {
        if (instance.OrNull() is { } known) return known;
        var node = new Node("FirebaseReport");
        instance = node.Add<FireBaseReportManager>();
        node.Persist();
        return instance;
    }

    /// <summary>
    /// Registers a component that was added by other means than GetInstance too, so that no second
    /// one is made beside it.
    /// </summary>
    protected override void OnCreated() => instance = this;

    public void EarnGold(CurrencySource earnSource, double value) => Send("earn_gold", earnSource, value);
    public void SpendGold(CurrencySpendSource spentOn, double value) => Send("spend_gold", spentOn, value);
    public void EarnCash(CurrencySource earnSource, double value) => Send("earn_cash", earnSource, value);
    public void SpendCash(CurrencySpendSource spentOn, double value) => Send("spend_cash", spentOn, value);
    public void EarnScrap(CurrencySource earnSource, double value) => Send("earn_scrap", earnSource, value);
    public void SpendScrap(CurrencySpendSource spentOn, double value) => Send("spend_scrap", spentOn, value);
    public void EarnToken(CurrencySource earnSource, double value) => Send("earn_token", earnSource, value);
    public void SpendToken(CurrencySpendSource spentOn, double value) => Send("spend_token", spentOn, value);
    public void EarnRP(CurrencySource earnSource, double value) => Send("earn_RP", earnSource, value);
    public void SpendRP(CurrencySpendSource spentOn, double value) => Send("spend_RP", spentOn, value);
    public void EarnHolyBalm(CurrencySource earnSource, double value) => Send("earn_holy_balm", earnSource, value);
    public void SpendHolyBalm(CurrencySpendSource spentOn, double value) => Send("spend_holy_balm", spentOn, value);

    // Stages are told by their number over all zones.
    public void LevelWinFirstTime(int level, int totalMatch, string mode) => Send("level_win_first_time", $"{mode} {level}", totalMatch);
    /// <summary>
    /// The level travels as the amount: level 12 arrives as ("Winlevel", "Level", 12).
    /// </summary>
    public void WinCampaignLevel(int level) => Send("Winlevel", "Level", level);
    public void LoseCampaignLevel(int level) => Send("DefeatLevel", "Level", level);

    static void Send<T>(string name, T source, double amount) where T : notnull
    {
        // Without a Service the arguments are not evaluated either, so ToString is not called. An
        // exception from the delegate ends in the log and does not reach the game code that
        // reported the event.
        try { Service?.Invoke(name, source.ToString()!, amount); }
        catch (Exception e) { Log.Error("analytics", e); }
    }
}
