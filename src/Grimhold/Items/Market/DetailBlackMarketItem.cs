namespace Grimhold;

/// <summary>The popup of an offer of the black market, looked at closely.</summary>
public sealed class DetailBlackMarketItem : Component
{
    public DetailGameItemController detail;
    public SaleTag saleObj;
    public PriceUI btnBuy;

    MarketOffer curItem;

    public void ShowGameItemDetail(MarketOffer offer)
    {
        curItem = offer;
        detail.ShowGameItemDetail(offer.Reward);
        saleObj.Show(offer.Model.items.sale);
        btnBuy.Show(offer.Price);
        Listen(BlackMarketManager.GetInstance().Changed, CloseIfGone);
    }

    /// <summary>Closes the popup if the offer was bought, or if the period has ended.</summary>
    void CloseIfGone()
    {
        if (!BlackMarketManager.GetInstance().Shelves.Contains(curItem)) this.CloseOwnPopup();
    }

    public void BuyItem() => BlackMarket.AskToBuy(curItem, CurrencySpendSource.BuyWeapon);
}
