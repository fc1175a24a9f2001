/*
 * Translates each booking into a call of FireBaseReportManager, chosen by the currency. The events
 * have names of their own: coins are reported as gold, gems as cash and VIP tokens as holy balm. A
 * currency without a branch is passed over in silence, so a new one needs a branch in both
 * methods.
 */
namespace Grimhold;

/// <summary>Reports what the player earns and spends.</summary>
sealed class MoneyReport : Bookkeeper
{
    static FireBaseReportManager Report => FireBaseReportManager.GetInstance();

    public override void Earned(Currency currency, double amount, CurrencySource source)
    {
        // Written as a negation so that NaN is dropped too, as are zero and negative amounts.
        if (!(amount > 0)) return;
        if (currency == Currency.Coins) Report.EarnGold(source, amount);
        else if (currency == Currency.Gems) Report.EarnCash(source, amount);
        else if (currency == Currency.Scrap) Report.EarnScrap(source, amount);
        else if (currency == Currency.Tokens) Report.EarnToken(source, amount);
        else if (currency == Currency.ResearchPoints) Report.EarnRP(source, amount);
        else if (currency == Currency.VipTokens) Report.EarnHolyBalm(source, amount);
    }

    public override void Spent(Currency currency, double amount, CurrencySpendSource source)
    {
        // The same rule as in Earned: a spent amount is expected as a positive number.
        if (!(amount > 0)) return;
        if (currency == Currency.Coins) Report.SpendGold(source, amount);
        else if (currency == Currency.Gems) Report.SpendCash(source, amount);
        else if (currency == Currency.Scrap) Report.SpendScrap(source, amount);
        else if (currency == Currency.Tokens) Report.SpendToken(source, amount);
        else if (currency == Currency.ResearchPoints) Report.SpendRP(source, amount);
        else if (currency == Currency.VipTokens) Report.SpendHolyBalm(source, amount);
    }
}
