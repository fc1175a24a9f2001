namespace Grimhold;

/// <summary>The cell of a pack of gems.</summary>
public sealed class ItemIAPController : Component
{
    public Label lblAmount, lblBonus, lblSale;
    public Node saleObj;
    public PackButton btnBuy;

    /// <summary>Shows the pack. What the first purchase doubles stands struck out beside the double.</summary>
    public void Show(Purchase purchase, bool isBest)
    {
        var pack = purchase.Pack!;
        long gems = purchase.AmountOf(BonusItems.BonusItemType.Gem) - pack.gemBonusPack;
        string amount = OstrelHelper.FormatGameMoney(gems);
        lblAmount.Text = gems > pack.gem ? $"<size=34><s>{OstrelHelper.FormatGameMoney(pack.gem)}</s></size> {amount}" : amount;
        lblBonus.Text = pack.gemBonusPack > 0 ? $"+{OstrelHelper.FormatGameMoney(pack.gemBonusPack)} {Texts.Get("bonus")}" : "";
        saleObj.IsOn = isBest && pack.gemBonusPack > 0;
        lblSale.Text = $"+{100 * pack.gemBonusPack / Math.Max(pack.gem, 1)}%";
        btnBuy.Pack = pack.packID;
    }
}
