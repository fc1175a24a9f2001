namespace Grimhold;

/// <summary>The black market: its rhythm, slots and offers.</summary>
[DataFile("BlackMarket")]
public class BlackMarketModel
{
    /// <summary>Seconds until the market draws new offers.</summary>
    public int resetTime;
    public int resetCost, nextResetCost;
    public int defaultSlot, slotExpand;
    public List<BlackMarketSlotPurchaseModel> listSlotPruchase = [];
    public List<BlackMarketItemModel> listItems = [];
}

/// <summary>The price of one more slot in the market.</summary>
public class BlackMarketSlotPurchaseModel
{
    public int slotID;
    public long coins;
    public int gem;
}

public class BlackMarketItemModel
{
    /// <summary>The id of the offer, not of what it gives.</summary>
    public int itemID;
    public long coins;
    public int gem;
    /// <summary>The discount in percent.</summary>
    public float sale;
    public long coinSale;
    public int gemSale;
    public float showRate;
    public bool coinsOnly;
    public BonusItems items = new();
    public GameItemsType gameItemRate;
}
