namespace Grimhold;

/// <summary>
/// All stages of the campaign. What a stage pays is
/// (levelMoneyValue1 + levelMoneyValue2 * powerX ^ (stage number - 1)) * the factor of its city.
/// </summary>
[DataFile("ListAllLevel")]
public class ListLevelSave
{
    public List<LevelSaveModel> listLevelSaveModel = [];
    public int levelMoneyValue1 = 300, levelMoneyValue2 = 600;
    public float powerX = 1.06f;

    public LevelSaveModel? GetLevel(int zoneID, int stageID) => listLevelSaveModel.Find(l => l.zoneID == zoneID && l.id == stageID);
}

/// <summary>Where the layout of a stage lies, and what screens show of it without reading that.</summary>
public class LevelSaveModel
{
    /// <summary>The number of the stage within its zone, 1 to 10.</summary>
    public int id;
    public string levelMode = "";
    /// <summary>The name of the file with the stage's layout, such as "Level_3_7.json".</summary>
    public string levelJsonPath = "";
    public int zoneID;
    /// <summary>The term of the zone's name.</summary>
    [Names("term")] public string LevelDescription = "";
    /// <summary>The id of the hero who joins after the first win.</summary>
    public int heroID;
    public double totalBlood, totalMinCoins, totalMaxCoins;
    public long totalEnemy;
    public LevelType levelType;
    public List<int> materialID = [];
    public double totalCoins;
    public float levelTime;

    static readonly FieldCopy<LevelSaveModel> fields = new();

    public void CopyFromOther(LevelSaveModel other) => fields.Copy(other, this);
}
