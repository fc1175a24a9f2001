namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Shows that a duel pet rose a level. It waits until what led to that has been seen.</summary>
    public void ShowPopupPVPBotLvUP(PVPItemDBModel pet) => CallLater(2, () => Open<PvpBotLevelUI>("PopupSystemBotLevelUp").SetBotData(pet));
}
