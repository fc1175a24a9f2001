namespace Grimhold;

/// <summary>The shop's way to VIP: the price of a month, or the way to the day's gems.</summary>
public sealed class VipRowUI : Component
{
    public Label btnVip;
    public Badge badge;

    static VipMembership Vip => VipMembership.GetInstance();

    protected override void OnCreated()
    {
        Watch(Vip.Changed, Show);
        badge.Ask(() => Vip.AreGemsWaiting);
    }

    void Show() => btnVip.Text = VipMembership.IsVip ? Texts.Get("vip_active") : IAPMoneyController.Instance().GetTarrifWithID(VipMembership.MonthPack)?.PriceText ?? "";

    public void ShowPopupVip() => MainController.GetInstance().ShowPopupVip();
}
