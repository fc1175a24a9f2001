namespace Grimhold;

public static class StageDoor
{
    /// <summary>Shows the popup in which the stage is started.</summary>
    public static void Open(this StagePlace stage)
    {
        Game.gamePlayType = GamePlayType.Campain;
        if (stage.Entry is { } entry && MapManager.GetInstance().GetLevel(entry) is { } level) GamePopupController.instance?.ShowPopupRaidLevel(level, entry);
    }
}
