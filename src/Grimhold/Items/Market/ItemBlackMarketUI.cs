/*
 * Switches a cell between three faces, of which one is on after either Set call. BlackMarket calls
 * them on each redraw, and the cell keeps its offer for the click handlers. A purchase raises the
 * market's Changed, which brings the next redraw.
 */
namespace Grimhold;

/// <summary>A shelf of the black market: an offer, nothing, or the price of opening it.</summary>
public sealed class ItemBlackMarketUI : Component
{
    public Node infoObj, exPandObj, soldObj, vipSale;
    public Image imgCenter, imgItem;
    public Label lblName, lblNumb;
    public SaleTag saleObj;
    public PriceUI btnBuy, btnExpand;

    MarketOffer? curItem;

    public void SetBlackMarketItem(MarketOffer? offer)
    {
        infoObj.IsOn = offer is not null;
        soldObj.IsOn = offer is null;
        exPandObj.IsOn = false;
        // Compared before curItem is replaced, so a redraw after a purchase on another shelf
        // doesn't play the animation here again.
        if (offer is not null && offer != curItem) infoObj.Get<Animator>()!.Play("ShelfIsStocked");
        curItem = offer;
        if (offer is null) return;
        var reward = offer.Reward;
        (imgCenter.Sprite, imgItem.Sprite) = (Rarity.CellOf(Rarity.Of(reward)), GamePrefabsManager.instance.GetRewardSprite(reward));
        lblName.Term = reward.Term;
        lblNumb.Text = $"x{reward.Amount}";
        vipSale.IsOn = MarketOffer.IsVip;
        saleObj.Show(offer.Model.sale);
        btnBuy.Show(offer.Price);
    }

    public void SetAddSlot(Price price)
    {
        // With no offer kept, the next one set here counts as new and is animated.
        curItem = null;
        infoObj.IsOn = false;
        soldObj.IsOn = false;
        exPandObj.IsOn = true;
        btnExpand.Show(price);
    }

    /// <summary>
    /// This source is booked for coin offers only; Buy books the others under BuyWeapon.
    /// </summary>
    public void BuyItem() => BlackMarket.AskToBuy(curItem!, CurrencySpendSource.BuyItems);

    public void UnlockSlot() => BlackMarket.AskToUnlockSlot();

    public void ShowItemInfo() => PopupManager.Open("PopupMarketOffer").Get<DetailBlackMarketItem>()!.ShowGameItemDetail(curItem!);
}
