namespace Grimhold;

/// <summary>The stall of the black market with its shelves. It needs nothing from the screen that it stands on.</summary>
public sealed class BlackMarket : Component
{
    public Countdown lblResetTime;
    public PriceUI lblResetCost;
    public CellList listItemBlackMarketUI;

    protected override void OnCreated() => Listen(BlackMarketManager.GetInstance().Changed, Show);

    /// <summary>Shows the offers anew: prices in coins follow what a battle pays.</summary>
    protected override void OnEnabled() => Show();

    public void Show()
    {
        var market = BlackMarketManager.GetInstance();
        market.CheckPeriod();
        lblResetTime.To(market.PeriodEnd, seconds => $"{Texts.Get("reset_in")} {OstrelHelper.ForMatTimeCounterPVPSeason(seconds)}");
        lblResetCost.Show(market.ResetPrice);
        int places = market.Shelves.Count + (market.SlotPrice is null ? 0 : 1);
        listItemBlackMarketUI.Show(Enumerable.Range(0, places), (ItemBlackMarketUI cell, int shelf) =>
        {
            if (shelf < market.Shelves.Count) cell.SetBlackMarketItem(market.Shelves[shelf]);
            else if (market.SlotPrice is { } price) cell.SetAddSlot(price);
        });
    }

    public void ResetBlackMarketAction()
    {
        var price = BlackMarketManager.GetInstance().ResetPrice;
        Main.AskToPay(() => Reset(price), price);
    }

    /// <summary>Draws other offers for the price that was asked. If it is another by now, a new period has brought some already.</summary>
    static void Reset(Price asked)
    {
        var market = BlackMarketManager.GetInstance();
        if (market.ResetPrice == asked && market.Reset()) SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
    }

    /// <summary>Asks the player before he pays, if he could.</summary>
    /// <param name="question">With the amount as {0}.</param>
    /// <param name="buy">Pays and gives; false if it could not.</param>
    static void Ask(Price price, [Names("term")] string question, Func<bool> buy)
    {
        if (!Wallet.Require(price)) return;
        Main.ShowPopupConfirm("", Texts.Format(question, price), Texts.Get("buy"), () =>
        {
            if (buy()) SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
        });
    }

    public static void AskToBuy(MarketOffer offer, CurrencySpendSource coinSource)
    {
        var price = offer.Price;
        Ask(price, offer.CoinsOnly ? "buy_item_coins_msg" : "buy_item_gem_msg",
            () => BlackMarketManager.GetInstance().Buy(offer, price, coinSource));
    }

    public static void AskToUnlockSlot()
    {
        var market = BlackMarketManager.GetInstance();
        if (market.SlotPrice is { } price)
            Ask(price, price.Currency == Currency.Gems ? "buy_slot_black_market_gem" : "buy_slot_black_market_coins", market.UnlockNewSlot);
    }
}
