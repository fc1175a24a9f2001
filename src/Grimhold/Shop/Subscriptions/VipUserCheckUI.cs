namespace Grimhold;

/// <summary>On the home screen's way to VIP: the tag of a sale, for who isn't one yet.</summary>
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
