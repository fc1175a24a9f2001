namespace Grimhold;

/// What governs a scene.
public abstract class BaseGameController : Component
{
    /// The back key was pressed and no shared popup took it. Answers whether it did something with it.
    public virtual bool OnBackKey() => false;

    /// Leaves for another scene, also out of a pause.
    public void GotoScene(string sceneName)
    {
        GameTime.Scale = 1;
        MainController.GetInstance().goToScecen(sceneName);
    }

    // For buttons.
    public void ShowPopupMoney() => MainController.GetInstance().ShowPopupMoney();
    public void ShowLeaderBoard() => MainController.GetInstance().ShowPopupTopUser();
    public void ShowPackAllies() => MainController.GetInstance().showPopupAlliesPack();
}
