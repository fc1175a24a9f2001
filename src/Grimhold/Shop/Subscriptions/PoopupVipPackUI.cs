namespace Grimhold;

/// <summary>The page that sells VIP for good, cheaper while a sale is switched on from outside.</summary>
public sealed class PoopupVipPackUI : Component
{
    public PackView view;
    /// <summary>The button that leads a VIP to his gems.</summary>
    public Node btnActive;
    public Node offerObj;
    public Badge badge;

    protected override void OnCreated()
    {
        Watch(VipMembership.GetInstance().Changed, Show);
        badge.Ask(() => VipMembership.GetInstance().AreGemsWaiting);
    }

    void Show()
    {
        view.SalePercent = Remote.vipPackSaleOff;
        view.Show(Remote.vipPackSaleOff != 0 ? VipMembership.SalePack : VipMembership.Pack);
        (btnActive.IsOn, offerObj.IsOn) = (VipMembership.IsVip, !VipMembership.IsVip);
    }

    public void ShowGems() => Main.ShowPopupDetailSubscribe();
}
