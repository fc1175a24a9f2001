namespace Grimhold;

/// <summary>More energy: for gems, for an ad, or from the store.</summary>
public sealed class PvpPopupEnergyUI : Component
{
    const int ForGems = 4, ForAd = 3, MostAdsADay = 10;
    static readonly Price cost = Price.Gems(100);

    public PriceUI btnGems;
    /// <summary>The whole offer that has the ad's button.</summary>
    public Node btnAds;
    public PackButton btnPack;
    /// <summary>The pack's price before a sale.</summary>
    public Label lblRealPrice;

    protected override void OnEnabled()
    {
        btnGems.Show(cost);
        btnAds.IsOn = Save._gameStatsDBModel is not { todayAdsReward: >= MostAdsADay };
        btnPack.Pack = PvpPackRule.EnergyPack;
        lblRealPrice.Node.IsOn = false;
        if (Purchase.Of(btnPack.Pack) is not { Pack.salePecent: > 0 and < 100 } sale) return;
        lblRealPrice.Node.IsOn = true;
        lblRealPrice.Text = "<s>$" + OstrelHelper.FormatRealMoney(sale.Tariff._money * 100 / (100 - sale.Pack.salePecent));
    }

    public void BuyEnergyByCash()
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
