namespace Grimhold;

/// <summary>One pack of duel points.</summary>
public sealed class PvpPunchPackUI : Component
{
    /// <summary>Which of those that are sold, from 1.</summary>
    public int number = 1;
    public Label lblName, lblPunch, lblSafe;
    public Node saleObj;
    public PackButton btnBuy;

    protected override void OnEnabled()
    {
        var sold = PvpPackRule.PointPacks[number - 1];
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(sold.packID)!;
        (btnBuy.Pack, lblName.Term, lblPunch.Text) = (sold.packID, pack.packName, $"{sold.punchPoint}");
        (saleObj.IsOn, lblSafe.Text) = (pack.salePecent > 0, $"+{pack.salePecent}%");
    }
}
