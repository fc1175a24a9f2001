namespace Grimhold;

public enum IAPType { Item, Hero, Resource, Treasuare, Other }

/// <summary>A pack of the store.</summary>
public class InAppModel
{
    public int packID;
    /// <summary>The store's product id.</summary>
    public string storePackName = "";
    [Names("term")] public string packName = "", description = "";
    public float priceUSD;
    public float salePecent;
    public int gem;
    public double coins, reSearchPoint, scrap;
    public int goldenStarBalm;
    public int gemBonusPack;
    public long coinBonusPack;
    public List<BonusItems> listBonusItems = [];
    public bool dailyBonus;
    public bool removeAds;
    public GameItemsType rarityType;
    public IAPType iapType;
}

[DataFile("IAPConfig")]
public class ListInAppIAPSave
{
    public List<InAppModel> listInAppModel = [];
}
