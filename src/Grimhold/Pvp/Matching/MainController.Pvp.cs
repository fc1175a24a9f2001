namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Every way to the duels leads through here.</summary>
    [Opens(GameDataManager.PVPScene)]
    public void GoToPvp()
    {
        if (!string.IsNullOrEmpty(Save.GetPlayerSaveLoginDBModel().userId)) goToScecen(GameDataManager.PVPScene);
        else
        {
            ShowPopupProfile();
            ShowAlert("", Lang.getString("sign_in_pvp"));
        }
    }

    public void ShowPopupBuyPunch() => PopupManager.Open("PopupSystemPVPPunchPack");
}
