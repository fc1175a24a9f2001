/*
 * Lets the player choose a count and buys that many. ShowPopupConfirm sets the prize and starts at
 * one; each step then goes through Choose, which keeps the count in range and redraws price and
 * buttons.
 */
namespace Grimhold;

/// <summary>The popup that asks how many of a prize the player wants, and tells for how many boss points.</summary>
public sealed class PopupBossExchangeUI : Component
{
    public BossExchangeCell bossExchangeCell;
    public Label lblNumbExchange;
    public Button btnPrev, btnNext;
    public PriceUI btnExchange;

    StarRewardModel curPrizeModel = null!;
    int numbExchange;

    public void ShowPopupConfirm(StarRewardModel prize)
    {
        bossExchangeCell.SetBonusItem(curPrizeModel = prize);
        // Has to follow SetBonusItem, which sets the description that this text is added to.
        if (HeroPacks.JoinsAt(Reward.Of(BossExchange.EntryOf(prize))) is { } stage)
            bossExchangeCell.lblDes.Text += " " + Texts.Format("hero_joins_free", stage);
        Choose(1);
    }

    public void NextAction() => Choose(numbExchange + 1);
    public void PrevAction() => Choose(numbExchange - 1);

    void Choose(int count)
    {
        // A hero is held at 1, other prizes between 1 and 20.
        numbExchange = Math.Clamp(count, 1, BossExchange.MostOf(curPrizeModel));
        lblNumbExchange.Text = $"{numbExchange}";
        btnExchange.Show(BossExchange.PriceOf(curPrizeModel, numbExchange));
        btnPrev.IsInteractable = numbExchange > 1;
        // Going up needs points for one more: at 15 points a piece and a balance of 50, it ends at
        // 3, since 4 cost 60.
        btnNext.IsInteractable = numbExchange < BossExchange.MostOf(curPrizeModel)
            && Wallet.CanPay(BossExchange.PriceOf(curPrizeModel, numbExchange + 1));
    }

    public void ExChangeAction()
    {
        // The popup stays open when the payment fails.
        if (BossExchange.Buy(curPrizeModel, numbExchange)) this.CloseOwnPopup();
    }
}
