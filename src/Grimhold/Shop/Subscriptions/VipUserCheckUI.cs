namespace Grimhold;

/// <summary>The tag of a sale on the home screen's button for VIPs, for who isn't one yet.</summary>
public sealed class VipUserCheckUI : Component
{
    public Node saleOffObj;
    public Label lblSale;

    protected override void OnCreated() => Watch(VipMembership.GetInstance().Changed, CheckVipUser);

    public void CheckVipUser()
    {
        saleOffObj.IsOn = Remote.vipPackSaleOff > 0 && !VipMembership.IsVip && !FeatureLockData.Of("VipPack").IsLocked;
        lblSale.Text = Texts.Format("sale_percent", Remote.vipPackSaleOff);
    }
}
