namespace Grimhold;

/// <summary>One step of a battle pass.</summary>
public class BattlePassAssetModel
{
    public int id;
    /// <summary>The points that open the step.</summary>
    public int battlePoint;
    public List<LevelBonusItemModel> listFreePassItem = [], listGoldenPassItem = [];

    public void CopyFromOther(BattlePassAssetModel other)
    {
        id = other.id;
        battlePoint = other.battlePoint;
        listFreePassItem = other.listFreePassItem.ConvertAll(entry => entry.Copy());
        listGoldenPassItem = other.listGoldenPassItem.ConvertAll(entry => entry.Copy());
    }
}

/// <summary>A season of a battle pass. Its dates return every year.</summary>
public class BattlePassSeasonModel
{
    public int id;
    [Names("term")] public string name = "", des = "";
    public string startDate = "", endDate = "";
    public List<BattlePassAssetModel> listBtPassAssetModels = [];

    static readonly FieldCopy<BattlePassSeasonModel> fields = new(nameof(listBtPassAssetModels));

    /// <summary>Takes over another season, for a pass that runs on other dates.</summary>
    public void CopyFromOther(BattlePassSeasonModel other)
    {
        fields.Copy(other, this);
        listBtPassAssetModels = other.listBtPassAssetModels.ConvertAll(step =>
        {
            var copy = new BattlePassAssetModel();
            copy.CopyFromOther(step);
            return copy;
        });
    }
}
