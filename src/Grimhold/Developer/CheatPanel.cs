namespace Grimhold;

/// <summary>The panel of what developers can do anywhere. A button that would do nothing here is disabled.</summary>
public sealed class CheatPanel : Component
{
    public Button btnSkills, btnRoad, btnHeroes;

    protected override void OnEnabled()
    {
        btnSkills.IsInteractable = Scene.All<SkillInGameControl>().Count > 0;
        btnRoad.IsInteractable = ZombieEndlessManager.Instance is not null;
        btnHeroes.IsInteractable = HomeController.instance is not null;
    }

    /// <summary>Lets all heroes use their skills at once.</summary>
    public void ResetSkills()
    {
        foreach (var button in Scene.All<SkillInGameControl>()) button.ResetCooldown();
        Hide();
    }

    public void ShowEndlessDebug()
    {
        Hide();
        GamePopupInGameController.instance?.ShowPopupEndlessDebug();
    }

    public void ShowDebugScene() => Main.goToScecen("DebugScene");

    public void Capture()
    {
        Get<PopupController>()!.HidePopup(); // else it would be on the picture
        TestCapture.instance?.CaptureOrClose();
    }

    public void Hide() => this.CloseOwnPopup();
}
