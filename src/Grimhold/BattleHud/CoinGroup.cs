namespace Grimhold;

/// Counts the coins of a battle. Coins fly to its icon.
public class CoinGroup : Component
{
    public Image imgCoins;
    public Label _textContent;

    public void SetText(double amount) => _textContent.Text = OstrelHelper.FormatGameMoney(amount);
}
