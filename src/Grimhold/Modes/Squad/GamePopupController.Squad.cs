namespace Grimhold;

public sealed partial class GamePopupController
{
    /// <summary>Opens the raid of a stage. It follows a tap on another popup, so it doesn't wait.</summary>
    public void ShowPopupRaidLevel(LevelModel? level, LevelSaveModel? levelModel) =>
        ShowKept("PopupRaidLevel").Get<RaidLevelController>()!.SetLevelData(level, levelModel);
}
