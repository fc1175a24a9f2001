namespace Grimhold;

/// <summary>The panel with the three offers of one money.</summary>
public sealed class ExchangeGame : Component
{
    [Copied]
    public sealed class ExchangeItemUI
    {
        public Label lblAmount;
        public PriceUI btnBuy;
    }

    public ExchangeType exchangeType;
    public List<ExchangeItemUI> coinsUI;

    protected override void OnEnabled()
    {
        foreach (var (cell, offer) in coinsUI.Zip(GemExchange.For(exchangeType)))
        {
            cell.lblAmount.Text = OstrelHelper.FormatGameMoney(offer.Amount);
            cell.btnBuy.Show(offer.Price);
        }
    }

    public void ExchangeCoins(int index)
    {
        var offer = GemExchange.For(exchangeType)[index];
        if (!Wallet.Require(offer.Price)) return;
        string amount = OstrelHelper.FormatGameMoney(offer.Amount);
        var question = Texts.Format("alert_exchange_cash", amount, offer.MoneyName, offer.Price.Amount);
        Main.ShowPopupConfirm("", question, Texts.Get("buy"), () => Make(offer));
    }

    static void Make(GemExchange offer)
    {
        if (!offer.Make()) return;
        Main.ShowPopupAddMoney(
            offer.Of(ExchangeType.Coins), 0, offer.Of(ExchangeType.Scrap), offer.Of(ExchangeType.Token),
            offer.Of(ExchangeType.ResearchPoints), "");
        SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
    }
}
