namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Opens the VIP's popup on the page where a gift waits.</summary>
    [Opens(VipPack)]
    public void ShowPopupVipPack() => ShowPopupVipPage(ZombieSubscriptionManager.GetInstance().GetCurrentDailyBonus());

    public void ShowPopupVipPage(int page) => Open<PopupSubUI>(VipPack).ShowPopupVip(page);

    /// <summary>Opens the daily gems for a VIP, and the offer of a month for anybody else.</summary>
    public void ShowPopupVip()
    {
        if (VipMembership.IsVip) ShowPopupDetailSubscribe();
        else ShowPopupSubscribe();
    }

    /// <summary>Opens the offer of a month. On days on which VIP for good costs no more than that, it opens this one.</summary>
    public void ShowPopupSubscribe() => PopupManager.Open(Remote.vipPackSaleOff > 0 ? VipPack : "PopupIAPSubscribe");
    public void ShowPopupDetailSubscribe() => PopupManager.Open("PopupDetailSubscribe");
}
