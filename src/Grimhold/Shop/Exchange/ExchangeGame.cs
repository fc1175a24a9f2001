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
    /// <summary>The feature that needs the money.</summary>
    [Names("feature")] public string feature = "";
    public List<ExchangeItemUI> coinsUI;
    /// <summary>Stands in place of the buttons while the player can't use the money yet: later his gems fetch far more of it.</summary>
    public Node lockObj;
    public Label lblCondition;

    protected override void OnEnabled()
    {
        var door = FeatureLockData.Of(feature);
        lockObj.IsOn = door.IsLocked;
        lblCondition.Text = door.Condition;
        foreach (var (cell, offer) in coinsUI.Zip(GemExchange.For(exchangeType)))
        {
            cell.lblAmount.Text = OstrelHelper.FormatGameMoney(offer.Amount);
            cell.btnBuy.Show(offer.Price);
            cell.btnBuy.Node.GetAbove<Button>()!.Node.IsOn = !door.IsLocked;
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
