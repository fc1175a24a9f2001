namespace Grimhold;

/// <summary>The cases, and how often each was opened since its last rare prizes.</summary>
public sealed class LootBoxManager : Store<LootBoxManager>
{
    public ListTreaSureModelSave listLootBoxes = new();
    /// <summary>The counters of the cases, by the id of the case.</summary>
    public readonly Dictionary<int, LootBoxDBModel> listLootBoxDBModel = [];

    protected override void Load()
    {
        listLootBoxes = Definitions.Get<ListTreaSureModelSave>();
        foreach (var row in Db.Table<LootBoxDBModel>()) listLootBoxDBModel[row.id] = row;
    }

    public ListTreaSureModelSave GetListLootBoxes() => listLootBoxes;

    public TreaSureModel? GetTreaSureModelWithID(int id) => listLootBoxes.Get(id);

    public void SaveLootBoxDbModel(LootBoxDBModel row) => Db.Save(row);

    /// <summary>Lets all counters begin anew. No screen does so: a full reset empties the save instead.</summary>
    public void ResetData()
    {
        foreach (var row in listLootBoxDBModel.Values)
        {
            row.numbOpen = row.numbMediumOpen = row.numbHardOpen = row.numbSuperHardOpen = 0;
            SaveLootBoxDbModel(row);
        }
    }
}
