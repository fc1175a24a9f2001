namespace Grimhold;

/// <summary>The layouts of stages, each read once.</summary>
public sealed class MapManager : Store<MapManager>
{
    public readonly Dictionary<string, LevelModel> dictAllLevel = [];

    /// <summary>The layout of a stage, shared by all who ask: copy it before you change it.</summary>
    public LevelModel? GetLevel(LevelSaveModel? level)
    {
        if (level is null) return null;
        if (dictAllLevel.TryGetValue(level.levelJsonPath, out var known)) return known;
        return dictAllLevel[level.levelJsonPath] =
            FileUtils.LoadTextEncodeFile<LevelModel>("Level/" + level.levelJsonPath.Replace(".json", ""));
    }

    /// <summary>
    /// Reads all stages, so that none has to be read later. The game reads each when it is asked for: this is for tools that go through all
    /// of them.
    /// </summary>
    public void GetListLevelData()
    {
        foreach (var level in Game._listLevelSave.listLevelSaveModel) GetLevel(level);
    }

    /// <summary>The street of an endless kilometre: zone 2 in order, then any stage of zone 3.</summary>
    public LevelModel? GetEndLessLevel(int kmGo) => GetLevel(kmGo <= 10
        ? Stage(2, Math.Max(kmGo % 11, 1))
        : Stage(3, Rand.Range(1, 20) % 10 + 1));

    static LevelSaveModel? Stage(int zone, int stage) => Game._listLevelSave.GetLevel(zone, stage);
}
