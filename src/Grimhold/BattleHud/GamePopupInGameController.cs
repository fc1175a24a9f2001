namespace Grimhold;

/// Opens and closes the popups of a battle.
public class GamePopupInGameController : Component
{
    static GamePopupInGameController? _instance;
    public static GamePopupInGameController? instance => _instance.OrNull();

    protected override void OnCreated() => _instance = this;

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
