namespace Grimhold;

/// <summary>The button on the Fight tab for the coins of the player's absence, there as long as they wait.</summary>
public sealed class OfflineCoinManager : Component
{
    public Label lblCoins;

    protected override void OnCreated()
    {
        if (Remote.showOfflineCoins) OfflineCoins.DropInTutorial();
        Watch(Wallet.Changed, Show);
    }

    void Show()
    {
        int coins = OfflineCoins.Coins;
        lblCoins.Text = OstrelHelper.FormatGameMoney(coins);
        Node.IsOn = coins > 0;
    }

    public void ClaimCoinOffline() => OfflineCoins.Offer();
}
