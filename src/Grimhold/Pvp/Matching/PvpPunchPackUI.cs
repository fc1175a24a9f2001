namespace Grimhold;

/// <summary>The cell of one pack of duel points.</summary>
public sealed class PvpPunchPackUI : Component
{
    /// <summary>The place of the pack among those that are sold, from 1.</summary>
    public int number = 1;
    public Label lblName, lblPunch, lblSafe;
    public Node saleObj;
    public PackButton btnBuy;

    protected override void OnEnabled()
    {
        var sold = PvpPackRule.PointPacks[number - 1];
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(sold.packID)!;
        btnBuy.Pack = sold.packID;
        lblName.Term = pack.packName;
        lblPunch.Text = $"{sold.punchPoint}";
        saleObj.IsOn = pack.salePecent > 0;
        lblSafe.Text = $"+{pack.salePecent}%";
    }
}
