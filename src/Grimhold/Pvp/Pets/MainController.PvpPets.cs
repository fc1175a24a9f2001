namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Waits until what led to it has been seen.</summary>
    public void ShowPopupPVPBotLvUP(PVPItemDBModel pet) => CallLater(2, () => Open<PvpBotLevelUI>("PopupSystemBotLevelUp").SetBotData(pet));
}
