namespace Grimhold;

public sealed partial class MainController
{
    const string VipPack = "PopupSystemsVipPack";

    /// <summary>Opens the page of the VIPs alone: a subscription makes nobody one.</summary>
    public void ShowPopupBecomeVip() => PopupManager.Open(VipPack);
}
