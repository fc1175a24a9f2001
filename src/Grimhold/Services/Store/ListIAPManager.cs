namespace Grimhold;

/// <summary>The catalogue: the packs that money buys.</summary>
public sealed class ListIAPManager : Store<ListIAPManager>
{
    const int StartPack = 20;

    public ListInAppIAPSave listInAppIAP = new();
    List<InAppModel> listBonusPack = [], listSpecialPack = [], listSaleOffPack = [];

    protected override void Load()
    {
        listInAppIAP = Definitions.Get<ListInAppIAPSave>();
        (listBonusPack, listSpecialPack, listSaleOffPack) = (Range(30, 39), Range(40, 59), Range(300, 399));

        List<InAppModel> Range(int first, int last) => listInAppIAP.listInAppModel.FindAll(pack => pack.packID >= first && pack.packID <= last);
    }

    /// <summary>The weapons of a bonus pack keep up with the player.</summary>
    public InAppModel? GetInAppModelWithPackID(int packID)
    {
        var pack = listInAppIAP.listInAppModel.Find(pack => pack.packID == packID);
        if (pack is null || !listBonusPack.Contains(pack)) return pack;
        int least = StagePlace.Cleared.Index switch { >= 151 => 3, >= 61 => 2, _ => 0 };
        foreach (var entry in pack.listBonusItems)
            if (entry.bonusItemTypes == BonusItems.BonusItemType.ItemWeapon)
                entry.itemRank = Math.Max(entry.itemRank, Math.Min(least, Definitions.Item(entry.itemID)?.evolutionList.Count ?? 0));
        return pack;
    }

    public InAppModel? GetInAppModelWithProductID(string productID) => listInAppIAP.listInAppModel.Find(pack => pack.storePackName == productID);

    public InAppModel? GetStartPack() => GetInAppModelWithPackID(StartPack);

    /// <summary>The bonus packs in turn, by how many were offered.</summary>
    public InAppModel GetBonusPackNumbOpen(int packID) => listBonusPack[packID % listBonusPack.Count];

    /// <summary>One of the special packs, whatever its name says.</summary>
    public InAppModel? GetBonusPack(int packID) => listSpecialPack.Find(pack => pack.packID == packID);

    public List<InAppModel> GetlistBonusPack() => listBonusPack;
    public List<InAppModel> GetListSpecialPack() => listSpecialPack;
    public List<InAppModel> GetListSaleOffPack() => listSaleOffPack;
}
