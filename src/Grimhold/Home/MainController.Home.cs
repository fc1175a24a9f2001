namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupStarReward() => PopupManager.Open("PopupSystemsStarReward");
    public void ShowPopupFinishTutorial() => PopupManager.OpenKept("PopupFinishTutorial");
}
