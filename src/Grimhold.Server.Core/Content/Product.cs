namespace Grimhold.Server;

/// <summary>What the store sells: a lost purchase can only be one of these.</summary>
static class Product
{
    sealed record Packs(List<Pack> ListInAppModel);
    sealed record Pack(int PackID, string StorePackName);
    sealed record Cases(List<Case> ListTreaSureModel);
    sealed record Case(string X1Pack = "", string X5Pack = "");

    /// <summary>The ids of all products; a pack may also be called by its number.</summary>
    static readonly HashSet<string> known =
    [
        .. Content.Read<Packs>("IAPConfig").ListInAppModel.SelectMany(pack => new[] { pack.StorePackName, $"{pack.PackID}" }),
        .. Content.Read<Cases>("TreasureBox").ListTreaSureModel.SelectMany(box => new[] { box.X1Pack, box.X5Pack }),
    ];

    public static bool IsKnown(string id) => id.Length > 0 && known.Contains(id);
}
