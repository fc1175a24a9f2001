namespace Grimhold;

public sealed partial class MainController
{
    const string VipPack = "PopupSystemsVipPack";

    [Opens(VipPack)]
    public void ShowPopupVipPack() => Open<PopupSubUI>(VipPack)?.ShowPopupVip(ZombieSubscriptionManager.GetInstance().GetCurrentDailyBonus());

    public void ShowPopupSubscribe() => PopupManager.OpenKept("PopupIAPSubscribe");
    public void ShowPopupDetailSubscribe() => PopupManager.OpenKept("PopupDetailSubscribe");
}
