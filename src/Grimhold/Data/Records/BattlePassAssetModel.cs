namespace Grimhold;

/// <summary>One step of a battle pass.</summary>
public class BattlePassAssetModel
{
    public int id;
    /// <summary>Points that the step takes.</summary>
    public int battlePoint;
    public List<LevelBonusItemModel> listFreePassItem = [], listGoldenPassItem = [];

    public void CopyFromOther(BattlePassAssetModel other)
    {
        (id, battlePoint) = (other.id, other.battlePoint);
        listFreePassItem.Clear();
        listGoldenPassItem.Clear();
        AddCopies(other.listFreePassItem, listFreePassItem);
        AddCopies(other.listGoldenPassItem, listGoldenPassItem);
    }

    internal static void AddCopies(List<LevelBonusItemModel> from, List<LevelBonusItemModel> to)
    {
        foreach (var entry in from)
        {
            var copy = new LevelBonusItemModel();
            copy.CopyFromOther(entry);
            to.Add(copy);
        }
    }
}

/// <summary>A season of a battle pass. Its dates return every year.</summary>
public class BattlePassSeasonModel
{
    public int id;
    [Names("term")] public string name = "", des = "";
    public string startDate = "", endDate = "";
    public List<BattlePassAssetModel> listBtPassAssetModels = [];

    public void CopyFromOther(BattlePassSeasonModel other)
    {
        (id, name, des, startDate, endDate) = (other.id, other.name, other.des, other.startDate, other.endDate);
        listBtPassAssetModels = other.listBtPassAssetModels.ConvertAll(step =>
        {
            var copy = new BattlePassAssetModel();
            copy.CopyFromOther(step);
            return copy;
        });
    }
}
