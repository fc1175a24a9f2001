/*
 * Shows the coins for the time away and has them granted once or, after an ad, twice. The numbers
 * passed in serve the display alone: OfflineCoins.Claim works out the amount again from its own
 * stored minutes.
 */
namespace Grimhold;

/// <summary>The popup of the coins for the time away: as they are, or twice for an ad.</summary>
public sealed class OfflineCoinsClaim : Component
{
    public Label lblCoins, lblTimes, lblCurCoins;
    public Button btnX2;

    public void SetOfflineCoinData(int coinsBonus, int bonusMinutes)
    {
        lblCoins.Text = OstrelHelper.FormatGameMoney(coinsBonus * bonusMinutes);
        // The minutes are passed on as seconds: 90 minutes become 5400.
        lblTimes.Text = OstrelHelper.ForMatTimeCounterPVPSeason(bonusMinutes * 60);
        lblCurCoins.Text = Texts.Format("coins_per_minute", coinsBonus);
        btnX2.IsInteractable = OstrelHelper.checkInternetAvail();
    }

    public void ClaimCoinsAction() => Claim(isDoubled: false);

    public void X2CoinAction() => MaxMediationHelper.ShowRewaredAd(source: null, ClaimOfflineCoins);

    void ClaimOfflineCoins() => Claim(isDoubled: true);

    void Claim(bool isDoubled)
    {
        this.CloseOwnPopup();
        OfflineCoins.Claim(isDoubled);
    }
}
