/*
 * Gives screens one method per event and turns its arguments into a name and typed parameters for
 * Analytics. Money, ads and most duel events share a private helper each, which fixes the
 * parameter names and the form of the values; the stage events call Analytics directly. The class
 * holds no state of its own, so a call has no effect on later ones, and without a service nothing
 * is sent.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>
/// Sends the events of which many screens have some. Their names, and the names and kinds of their values, are a contract with whoever
/// reads them.
/// </summary>
public sealed class FireBaseReportManager : Component
{
    public static FireBaseReportManager GetInstance() => Persistent.Service<FireBaseReportManager>("FirebaseReport");

    // ---------------------------------------------------------------- money

    public void EarnGold(CurrencySource earnSource, double value) => Money("earn_gold", earnSource, value);
    public void SpendGold(CurrencySpendSource spentOn, double value) => Money("spend_gold", spentOn, value);
    public void EarnCash(CurrencySource earnSource, double value) => Money("earn_cash", earnSource, value);
    public void SpendCash(CurrencySpendSource spentOn, double value) => Money("spend_cash", spentOn, value);
    public void EarnScrap(CurrencySource earnSource, double value) => Money("earn_scrap", earnSource, value);
    public void SpendScrap(CurrencySpendSource spentOn, double value) => Money("spend_scrap", spentOn, value);
    public void EarnToken(CurrencySource earnSource, double value) => Money("earn_token", earnSource, value);
    public void SpendToken(CurrencySpendSource spentOn, double value) => Money("spend_token", spentOn, value);
    public void EarnRP(CurrencySource earnSource, double value) => Money("earn_RP", earnSource, value);
    public void SpendRP(CurrencySpendSource spentOn, double value) => Money("spend_RP", spentOn, value);
    public void EarnHolyBalm(CurrencySource earnSource, double value) => Money("earn_holy_balm", earnSource, value);
    public void SpendHolyBalm(CurrencySpendSource spentOn, double value) => Money("spend_holy_balm", spentOn, value);

    /// <summary>
    /// Serves both enums of sources, for earning and for spending. The member's name goes out as
    /// the text, so renaming a member changes what the readers get. The amount is a double and
    /// stays a fraction even when it is whole: AnalyticsFile writes 30 as 30.0.
    /// </summary>
    static void Money<T>(string name, T source, double amount) where T : struct, Enum
    {
        // Analytics.Log copes without a service by itself; asking first spares making the texts.
        if (Analytics.IsOn) Analytics.Log(name, new("source", source.ToString()), new("amount", amount));
    }

    // ---------------------------------------------------------------- stages, told by their number over all zones

    public void LevelWinFirstTime(int level, int total_match, string levelMode) =>
        Analytics.Log("level_win_first_time", new("level", level), new("total_match", total_match), new("mode", levelMode));

    /// <summary>
    /// An int binds to the constructor for long, so the level arrives as a whole number. The
    /// parameter is "Level" here, but "level" in LevelWinFirstTime.
    /// </summary>
    public void WinCampaignLevel(int level) => Analytics.Log("Winlevel", new EventParameter("Level", level));
    public void LoseCampaignLevel(int level) => Analytics.Log("DefeatLevel", new EventParameter("Level", level));

    /// <summary>
    /// A user property is always a text, so the caller formats the number.
    /// </summary>
    public void SetUserCampaignLevelProperty(string value) => Analytics.SetUserProperty("level", value);
    public void SetUserEndlessProperty(string value) => Analytics.SetUserProperty("endless", value);

    // ---------------------------------------------------------------- ads

    /// <summary>Reports that an offer for an ad is on screen; see AdOffer.</summary>
    public void AdsShow(AdsSource source) => Ad("ads_show", source);
    public void AdsViewed(AdsSource source) => Ad("ads_viewed", source);

    /// <summary>
    /// Sources of ads go out in lower case, while Money keeps the case of the enum's member.
    /// </summary>
    static void Ad(string name, AdsSource source)
    {
        if (Analytics.IsOn) Analytics.Log(name, new EventParameter("source", source.ToString().ToLowerInvariant()));
    }

    // ---------------------------------------------------------------- duels

    public void FightPVP() => Duel("FightPVP");
    public void WinPVP() => Duel("WinPVP");
    public void LosePVP() => Duel("LosePVP");
    /// <summary>
    /// Carries no level, unlike the three events above, and so doesn't go through Duel.
    /// </summary>
    public void PVPIntelADS() => Analytics.Log("pvp_ads_inter");

    /// <summary>Reports something about a duel, with the player's progress in the campaign as a text.</summary>
    static void Duel(string name)
    {
        if (Analytics.IsOn)
            Analytics.Log(name, new EventParameter("level", StagePlace.Cleared.Index.ToString(CultureInfo.InvariantCulture)));
    }
}
