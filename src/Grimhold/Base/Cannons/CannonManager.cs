namespace Grimhold;

/// <summary>The castle's guns and devices, and which of them the player has.</summary>
public sealed class CannonManager : Store<CannonManager>
{
    /// <summary>In the order of their definitions.</summary>
    public List<CannonModel> listCannonModel = [];
    public List<CannonDBModel> listCannonDBModel = [];

    protected override void Load() => GetListCannonData();

    public void GetListCannonData()
    {
        if (listCannonModel.Count > 0) return;
        foreach (var definition in Definitions.Get<CannonAssetData>().listCannonModel)
        {
            var cannon = new CannonModel { level = 1, evolutionLevel = 1 };
            cannon.CopyFromOther(definition);
            listCannonModel.Add(cannon);
        }
        listCannonDBModel = Db.Table<CannonDBModel>();
        foreach (var row in listCannonDBModel)
            if (GetCannonWithID(row.id) is { } cannon)
                (cannon.level, cannon.evolutionLevel, cannon.isUnlock) = (row.level, Math.Clamp(row.evolutionLevel, 1, cannon.evolutionList.Count), true);
    }

    public CannonModel? GetCannonWithID(int id) => listCannonModel.Find(c => c.id == id);

    /// <summary>Makes a cannon the player's own. Whoever asks has taken the price.</summary>
    public void UnlockCannon(CannonModel cannonModel)
    {
        (cannonModel.level, cannonModel.evolutionLevel, cannonModel.isUnlock) = (1, 1, true);
        if (listCannonDBModel.Exists(r => r.id == cannonModel.id)) return;
        var row = new CannonDBModel { id = cannonModel.id, name = cannonModel.name, level = 1, evolutionLevel = 1 };
        listCannonDBModel.Add(row);
        UpdateCannonDB(row);
    }

    public void UpdateCannonDB(CannonDBModel cannonDBModel) => Db.Save(cannonDBModel);
}
