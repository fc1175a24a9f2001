/*
 * Reads the promised amounts from PushRewards each time the popup is enabled, and pays them
 * through one claim that both ways share. The plain way claims at once; the other claims only from
 * the callback that it gives to the ad.
 */
namespace Grimhold;

/// <summary>The popup that offers what a push message has announced; for an ad, with twice the coins.</summary>
public sealed class NotificationMoneyControl : Component
{
    public Label itemCoins, itemGems, itemStaminas;
    public Button btnX2;

    protected override void OnEnabled()
    {
        var (coins, gems, stamina) = PushRewards.Money;
        foreach (var (label, amount) in new[] { (itemCoins, coins), (itemGems, gems), (itemStaminas, stamina) })
        {
            label.Node.Parent!.IsOn = amount > 0;
            label.Text = $"+{OstrelHelper.FormatGameMoney(amount)}";
        }
        btnX2.Node.IsOn = coins > 0;
        btnX2.IsInteractable = OstrelHelper.checkInternetAvail();
    }

    public void ClaimCoinsAction() => Claim(coinFactor: 1);

    public void X2CoinAction() => MaxMediationHelper.ShowRewaredAd(null, () =>
    {
        Prefs.SetInt("x2CoinsPush", Prefs.GetInt("x2CoinsPush") + 1);
        Prefs.Save();
        Claim(coinFactor: 2);
    });

    void Claim(int coinFactor)
    {
        this.CloseOwnPopup();
        // A claim sets the promise to zero, so a further one ends here with nothing paid or shown.
        if (!PushRewards.HasMoney) return;
        var (coins, gems, stamina) = PushRewards.ClaimMoney(coinFactor);
        Main.ShowPopupAddMoney(coins, gems, 0, 0, 0, "", stamina);
    }
}
