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
        listBonusPack = Range(30, 39);
        listSpecialPack = Range(40, 59);
        listSaleOffPack = Range(300, 399);

        List<InAppModel> Range(int first, int last) =>
            listInAppIAP.listInAppModel.FindAll(pack => pack.packID >= first && pack.packID <= last);
    }

    /// <summary>Finds a pack. The weapons of a bonus pack keep up with the player.</summary>
    public InAppModel? GetInAppModelWithPackID(int packID)
    {
        var pack = listInAppIAP.listInAppModel.Find(pack => pack.packID == packID);
        if (pack is null || !listBonusPack.Contains(pack)) return pack;
        int least = StagePlace.Cleared.Index switch { >= 151 => 3, >= 61 => 2, _ => 0 };
        var offered = new InAppModel();
        offered.CopyFromOther(pack);
        offered.listBonusItems = pack.listBonusItems.ConvertAll(entry => AtLeast(least, entry));
        return offered;
    }

    static BonusItems AtLeast(int rank, BonusItems entry)
    {
        if (entry.bonusItemTypes != BonusItems.BonusItemType.ItemWeapon) return entry;
        var raised = new BonusItems();
        raised.CopyDataFromOther(entry);
        raised.itemRank = Math.Max(entry.itemRank, Math.Min(rank, Definitions.Item(entry.itemID)?.evolutionList.Count ?? 0));
        return raised;
    }

    /// <summary>Finds the pack that the platform's store sells under an id, for a store that names only that.</summary>
    public InAppModel? GetInAppModelWithProductID(string productID) =>
        listInAppIAP.listInAppModel.Find(pack => pack.storePackName == productID);

    /// <summary>The first starter pack, for a screen that offers only one.</summary>
    public InAppModel? GetStartPack() => GetInAppModelWithPackID(StartPack);

    /// <summary>The bonus packs in turn, by how many were offered. The game's rotation keeps its own place.</summary>
    public InAppModel GetBonusPackNumbOpen(int packID) => listBonusPack[packID % listBonusPack.Count];

    /// <summary>One of the special packs, whatever its name says, for a screen that knows only its id.</summary>
    public InAppModel? GetBonusPack(int packID) => listSpecialPack.Find(pack => pack.packID == packID);

    public List<InAppModel> GetlistBonusPack() => listBonusPack;
    public List<InAppModel> GetListSpecialPack() => listSpecialPack;
    public List<InAppModel> GetListSaleOffPack() => listSaleOffPack;
}
