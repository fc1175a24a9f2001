namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupStarReward() => PopupManager.Open("PopupSystemsStarReward");
    public void ShowPopupMilestone() => PopupManager.Open("PopupStarMilestone");

    /// <summary>Opens the popup at the end of the lessons, and pays what it shows; a save gets it once.</summary>
    public void ShowPopupFinishTutorial()
    {
        if (PopupFinishTutorialUI.Pay()) PopupManager.Open("PopupFinishTutorial");
    }
}
