namespace Grimhold;

/// <summary>The cases, and how often each was opened since its last rare prizes.</summary>
public sealed class LootBoxManager : Store<LootBoxManager>
{
    public ListTreaSureModelSave listLootBoxes = new();
    /// <summary>By the id of the case.</summary>
    public readonly Dictionary<int, LootBoxDBModel> listLootBoxDBModel = [];

    protected override void Load()
    {
        listLootBoxes = Definitions.Get<ListTreaSureModelSave>();
        foreach (var row in Db.Table<LootBoxDBModel>()) listLootBoxDBModel[row.id] = row;
    }

    public TreaSureModel? GetTreaSureModelWithID(int id) => listLootBoxes.Get(id);
}
