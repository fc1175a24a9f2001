namespace Grimhold;

/// <summary>The base of the component that governs a scene.</summary>
public abstract class BaseGameController : Component
{
    /// <summary>
    /// Called when the back key was pressed and no shared popup took it. Answers whether the scene did something with it.
    /// </summary>
    public virtual bool OnBackKey() => false;

    /// <summary>Leaves for another scene, also out of a pause.</summary>
    public void GotoScene(string sceneName)
    {
        GameTime.Scale = 1;
        Main.goToScecen(sceneName);
    }

    // For buttons.
    public void ShowPopupMoney() => Main.ShowPopupMoney();
}
