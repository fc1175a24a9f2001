namespace Grimhold;

/// <summary>
/// The back key, in one place, after everything else of the frame: one press closes one thing. The shared popups come first, then
/// the scene's controllers (see BaseGameController.OnBackKey).
/// </summary>
public sealed class GameUIManager : Component
{
    protected override void OnLateFrame()
    {
        if (!Keys.BackPressed || Main.CloseCurrentPopup()) return;
        foreach (var controller in Scene.All<BaseGameController>())
            if (controller.OnBackKey()) return;
    }
}
