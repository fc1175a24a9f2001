/*
 * Shows one offer and sells it in two steps. A press on the buy button checks the wallet and opens
 * a question, and only a yes reaches the manager, which takes the price and gives the reward.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The cell of a special offer. It asks before it takes the price.</summary>
public sealed class SpecialOfferItemUI : Component
{
    public ItemBonusPackUI item;
    public Label lblName, lblSale;
    public Node saleObj;
    public PriceUI btnBuy, fullPrice;

    [NotCopied] public SpecialOffer? curItem;

    public void SetSpecialOfferData(SpecialOffer offer)
    {
        curItem = offer;
        item.Show(offer.Reward);
        lblName.Term = offer.Reward.Term;
        btnBuy.Show(offer.Price);
        saleObj.IsOn = offer.Sale > 0;
        lblSale.Text = Texts.Format("sale_percent", offer.Sale);
        fullPrice.Node.IsOn = offer.Sale > 0;
        fullPrice.ShowOld(offer.FullPrice);
    }

    public void BuyItem()
    {
        if (curItem is not { } offer || !Wallet.Require(offer.Price)) return;
        bool isGems = offer.Price.Currency == Currency.Gems;
        var (question, deed) = offer.Box is { } box
            ? (Texts.Format(isGems ? "offer_open_gems" : "offer_open_coins", Texts.Get(box.name), offer.Price), Texts.Get("offer_open"))
            : (Texts.Format(isGems ? "offer_buy_gems" : "offer_buy_coins", offer.Price), Texts.Get("offer_buy"));
        if (HeroPacks.JoinsAt(offer.Reward) is { } stage)
            question += $"\n{Texts.Get(offer.Reward.Term)}: {Texts.Format("hero_joins_free", stage)}";
        // The answer buys the offer held here, even if the cell was given another while the
        // question was open.
        Main.ShowPopupConfirm("", question, deed, () => Buy(offer));
    }

    void Buy(SpecialOffer offer)
    {
        if (!SpecialOfferManager.Buy(offer)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
        // Only a hero or ally leaves the shelf at once. The cell stays on if it holds a different
        // offer by now, and it may be gone altogether.
        if (offer.Reward.Kind is AllyHero or MainHero && curItem == offer) this.OrNull()?.Node.IsOn = false;
    }
}
