namespace Grimhold;

/// <summary>The castle's guns and devices, and which of them the player has.</summary>
public sealed class CannonManager : Store<CannonManager>
{
    /// <summary>All cannons, in the order of their definitions.</summary>
    public List<CannonModel> listCannonModel = [];
    public List<CannonDBModel> listCannonDBModel = [];

    protected override void Load() => GetListCannonData();

    public void GetListCannonData()
    {
        if (listCannonModel.Count > 0) return;
        foreach (var definition in Definitions.Get<CannonAssetData>().listCannonModel)
        {
            var cannon = new CannonModel();
            cannon.CopyFromOther(definition);
            listCannonModel.Add(cannon);
        }
        listCannonDBModel = Db.Table<CannonDBModel>();
        foreach (var row in listCannonDBModel) GetCannonWithID(row.id)?.Join(row);
    }

    public CannonModel? GetCannonWithID(int id) => listCannonModel.Find(c => c.id == id);

    /// <summary>Makes a cannon the player's own. Whoever asks has taken the price.</summary>
    public void UnlockCannon(CannonModel cannonModel)
    {
        if (cannonModel.isUnlock) return;
        var row = new CannonDBModel { id = cannonModel.id, name = cannonModel.name, level = 1, evolutionLevel = 1 };
        listCannonDBModel.Add(row);
        cannonModel.Join(row);
        UpdateCannonDB(row);
    }

    /// <summary>Takes all cannons from the player.</summary>
    public void LockAll()
    {
        Db.DeleteAll<CannonDBModel>();
        listCannonDBModel.Clear();
        foreach (var cannon in listCannonModel) cannon.Join(null);
    }

    public void UpdateCannonDB(CannonDBModel cannonDBModel) => Db.Save(cannonDBModel);
}
