namespace Grimhold;

/// <summary>The pause of a duel. However it is closed, the fight goes on.</summary>
public sealed class PvpPauseUI : Component
{
    protected override void OnCreated() => Get<PopupController>()!.Closed += () => PvpGamePlayControl.instance?.ContinueGame();

    public void HomeAction() => PvpGamePlayControl.instance?.HomeScene();
}
