namespace Grimhold;

public enum IAPType { Item, Hero, Resource, Treasuare, Other }

/// <summary>A pack of the store.</summary>
public class InAppModel
{
    public int packID;
    /// <summary>The id under which the platform's store sells the pack.</summary>
    public string storePackName = "";
    [Names("term")] public string packName = "", description = "";
    public bool inAppShop, specialPack;
    public float priceUSD;
    public float salePecent;
    public int gem;
    public double coins, reSearchPoint, scrap;
    /// <summary>The pack's coins are worth at least so many won battles of the player.</summary>
    public float wins;
    public int goldenStarBalm;
    public bool firstPurchaseBonus;
    public int gemBonusFirstPurchase, coinBonusFirstPurchase;
    public bool packBonus;
    public int gemBonusPack;
    public long coinBonusPack;
    public bool itemBonus;
    public List<BonusItems> listBonusItems = [];
    public bool dailyBonus;
    public List<BonusItems> listMultiDayBonus = [];
    public bool removeAds;
    public GameItemsType rarityType;
    public IAPType iapType;

    static readonly FieldCopy<InAppModel> fields = new();

    /// <summary>Takes over the values of another pack. The rewards stay shared.</summary>
    public void CopyFromOther(InAppModel other) => fields.Copy(other, this);
}

[DataFile("IAPConfig")]
public class ListInAppIAPSave
{
    public List<InAppModel> listInAppModel = [];
}
