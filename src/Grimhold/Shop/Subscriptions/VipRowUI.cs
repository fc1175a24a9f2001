namespace Grimhold;

/// <summary>The row of the shop that leads to VIP: the price of a month, or the way to the day's gems.</summary>
public sealed class VipRowUI : Component
{
    public Label lblTitle, btnVip;
    public Badge badge;

    protected override void OnCreated()
    {
        var vip = VipMembership.GetInstance();
        Watch(vip.Changed, Show);
        badge.Ask(() => vip.AreGemsWaiting);
    }

    void Show()
    {
        bool isVip = VipMembership.IsVip;
        lblTitle.Term = isVip ? "vip" : "pack_100";
        btnVip.Text = isVip ? Texts.Get("vip_active")
            : IAPMoneyController.Instance().GetTarrifWithID(VipMembership.MonthPack)?.PriceText ?? "";
    }

    public void ShowPopupVip() => Main.ShowPopupVip();
}
