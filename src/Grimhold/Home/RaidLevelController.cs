namespace Grimhold;

/// The popup in which a stage is started.
public sealed class RaidLevelController : Component
{
    public void SetLevelData(LevelModel level, LevelSaveModel levelModel) { }
}
