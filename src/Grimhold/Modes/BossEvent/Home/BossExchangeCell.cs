/*
 * Shows one prize with the price of a single piece, and leads to the popup that asks how many.
 * SetBonusItem has to come first, since ExchangeAction reads the prize it keeps.
 * PopupBossExchangeUI shows its prize in such a cell too.
 */
namespace Grimhold;

/// <summary>The cell of a prize that boss points buy.</summary>
public sealed class BossExchangeCell : Component
{
    public Label lblName, lblDes, lblAmount;
    public Image imgRank, imgItem;
    /// <summary>
    /// A cell may do without the button and its picture; SetBonusItem then skips them.
    /// </summary>
    public PriceUI? btnExchange;
    public Image? imgExchange;

    StarRewardModel prizeModel = null!;

    public void SetBonusItem(StarRewardModel prize)
    {
        prizeModel = prize;
        var reward = Reward.Of(BossExchange.EntryOf(prize));
        lblName.Term = prize.name;
        lblDes.Term = prize.des;
        // A description that only repeats the name is hidden.
        lblDes.Node.IsOn = prize.des != prize.name;
        lblAmount.Text = reward.Amount > 1 ? $"x{reward.Amount}" : "";
        (imgRank.Sprite, imgItem.Sprite) = (Sprites.Get($"ui/cell_rank{reward.CellRank}"), ItemBonusPackUI.PictureOf(reward));
        btnExchange?.Show(BossExchange.PriceOf(prize));
        imgExchange?.IsGrey = !Wallet.CanPay(BossExchange.PriceOf(prize));
    }

    public void ExchangeAction()
    {
        if (Wallet.Require(BossExchange.PriceOf(prizeModel))) GamePopupController.instance?.ShowPopupBossExchange(prizeModel);
    }
}
