namespace Grimhold;

/// <summary>One step of a battle pass.</summary>
public class BattlePassAssetModel
{
    public int id;
    /// <summary>Points that the step takes.</summary>
    public int battlePoint;
    public List<LevelBonusItemModel> listFreePassItem = [], listGoldenPassItem = [];
}

/// <summary>A season of a battle pass. Its dates return every year.</summary>
public class BattlePassSeasonModel
{
    public int id;
    [Names("term")] public string name = "", des = "";
    public string startDate = "", endDate = "";
    public List<BattlePassAssetModel> listBtPassAssetModels = [];
}
