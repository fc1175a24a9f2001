namespace Grimhold;

/// Opens and closes the popups of a battle.
public class GamePopupInGameController : Component
{
    public static GamePopupInGameController? instance => Scene.Single<GamePopupInGameController>();

    /// False if none was open.
    public bool CloseCurrentPopup() => false;
    public void ClosePopup() { }
    public void ShowPopupPause() => GamePlayController.instance?.SetTimeScale(0);
    public void HidePopupPause() { }

    public void ShowPopupWin()
    {
        if (GamePlayController.instance is { } battle) battle.gameStatus = GameStatus.Win;
    }

    public void ShowPopupLose() { }
}
