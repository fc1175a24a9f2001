namespace Grimhold;

/// <summary>What governs a scene.</summary>
public abstract class BaseGameController : Component
{
    /// <summary>The back key was pressed and no shared popup took it. Answers whether it did something with it.</summary>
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
