namespace Grimhold;

public enum TreasurePriceType { Free, Coins, Gem, IAP, Event, Subscription }

/// <summary>A case: its prices, the chances of its four tiers, and what lies in them.</summary>
public partial class TreaSureModel
{
    public enum TreasureType { Wooden, Silver, Gold, Platium, Diamond, Boss }

    public int id;
    [Names("term")] public string name = "", description = "";
    public long x1Coin;
    public int x1Gem;
    public long x5Coin;
    public int x5Gem;
    public int raidTicketNormal, raidTicketMedium, raidTicketHard, raidTicketSuperHard;
    public int raidTicketRateNormal, raidTicketRateMedium, raidTicketRateHard, raidTicketRateSuperHard;
    /// <summary>The chances of the four tiers in percent.</summary>
    public float normalRare, mediumRare, hardRare, superHardRate;
    /// <summary>What each chance may rise to, and by how much an opening without a hit raises it.</summary>
    public float maxMediumRare, MaxHardRare, MaxsuperHardRate;
    public float increaseMediumRare, increaseHardRare, increasesuperHardRate;
    public List<TreasureItemModel> listItemsNormal = [], listItemsMedium = [], listItemsHard = [], listItemsSuperHard = [];
    public TreasureType treasureType;
    public TreasurePriceType treasurePriceType;
    public bool openFree;
    public int timeWaiting;
    /// <summary>The ids of the packs that sell the case for money, and their prices in dollars.</summary>
    public string x1Pack = "", x5Pack = "";
    public float x1Price, x5Price;
    public float salePercent;

    static readonly FieldCopy<TreaSureModel> fields = new(nameof(x1Price), nameof(x5Price),
        nameof(listItemsNormal), nameof(listItemsMedium), nameof(listItemsHard), nameof(listItemsSuperHard));

    /// <summary>Takes over another case, for one that differs from it in little.</summary>
    public void CopyFromOther(TreaSureModel other)
    {
        fields.Copy(other, this);
        (listItemsNormal, listItemsMedium) = (Copies(other.listItemsNormal), Copies(other.listItemsMedium));
        (listItemsHard, listItemsSuperHard) = (Copies(other.listItemsHard), Copies(other.listItemsSuperHard));
    }

    static List<TreasureItemModel> Copies(List<TreasureItemModel> tier) => tier.ConvertAll(entry =>
    {
        var copy = new TreasureItemModel();
        copy.CopyFromOther(entry);
        return copy;
    });
}

/// <summary>One thing that a tier of a case may give.</summary>
public class TreasureItemModel
{
    public int numb;
    public float dropRate;
    public BonusItems items = new();
    public GameItemsType itemRates;
    /// <summary>The evolution of the hero or item that is given.</summary>
    public int itemRank;

    static readonly FieldCopy<TreasureItemModel> fields = new(nameof(items));

    public void CopyFromOther(TreasureItemModel other)
    {
        fields.Copy(other, this);
        items.CopyDataFromOther(other.items);
    }
}

[DataFile("TreasureBox")]
public class ListTreaSureModelSave
{
    public List<TreaSureModel> listTreaSureModel = [];

    public TreaSureModel? Get(int id) => listTreaSureModel.Find(box => box.id == id);
}
