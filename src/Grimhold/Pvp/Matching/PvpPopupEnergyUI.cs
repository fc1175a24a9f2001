namespace Grimhold;

/// <summary>The popup that sells more energy: for gems, for an ad, or from the store.</summary>
public sealed class PvpPopupEnergyUI : Component
{
    const int ForGems = 4, ForAd = 3, MostAdsADay = 10;
    static readonly Price cost = Price.Gems(100);

    public PriceUI btnGems;
    /// <summary>The node of the offer that has the ad's button.</summary>
    public Node btnAds;
    public PackView pack;

    protected override void OnEnabled()
    {
        btnGems.Show(cost);
        btnAds.IsOn = Save._gameStatsDBModel is not { todayAdsReward: >= MostAdsADay };
        pack.Show(PvpPackRule.EnergyPack);
    }

    public void BuyEnergyByCash() => Main.AskToPay(Buy, cost);

    void Buy()
    {
        if (Wallet.TryPay(cost, CurrencySpendSource.PVPEnergy)) Give(ForGems);
    }

    public void BuyEnergyByADS() => MaxMediationHelper.ShowRewaredAd(AdsSource.PVPEnergy, () => Give(ForAd));

    void Give(int energy)
    {
        PvpEnergy.Add(energy, CurrencySource.ExchangeCash);
        if (!IsGone) this.CloseOwnPopup();
    }
}
