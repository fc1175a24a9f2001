namespace Grimhold;

/// The cases, and how often each was opened since its last rare prizes.
public sealed class LootBoxManager : Store<LootBoxManager>
{
    public ListTreaSureModelSave listLootBoxes = new();
    /// By the id of the case.
    public readonly Dictionary<int, LootBoxDBModel> listLootBoxDBModel = [];

    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    protected override void Load()
    {
        listLootBoxes = Definitions.Get<ListTreaSureModelSave>();
        foreach (var row in Save.Table<LootBoxDBModel>()) listLootBoxDBModel[row.id] = row;
    }

    public ListTreaSureModelSave GetListLootBoxes() => listLootBoxes;

    public TreaSureModel? GetTreaSureModelWithID(int id) => listLootBoxes.Get(id);

    public void SaveLootBoxDbModel(LootBoxDBModel row) => Save.Save(row);

    /// All counters begin anew.
    public void ResetData()
    {
        foreach (var row in listLootBoxDBModel.Values)
        {
            row.numbOpen = row.numbMediumOpen = row.numbHardOpen = row.numbSuperHardOpen = 0;
            SaveLootBoxDbModel(row);
        }
    }
}
