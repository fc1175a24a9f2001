namespace Grimhold;

/// The black market: its rhythm, slots and offers.
[DataFile("BlackMarket")]
public class BlackMarketModel
{
    /// Seconds.
    public int resetTime;
    public int resetCost, nextResetCost;
    public int defaultSlot, slotExpand;
    public List<BlackMarketSlotPurchaseModel> listSlotPruchase = [];
    public List<BlackMarketItemModel> listItems = [];
}

/// The price of one more slot.
public class BlackMarketSlotPurchaseModel
{
    public int slotID;
    public long coins;
    public int gem;
}

public class BlackMarketItemModel
{
    /// Of the offer, not of what it gives.
    public int itemID;
    public long coins;
    public int gem;
    /// Percent.
    public float sale;
    public long coinSale;
    public int gemSale;
    public float showRate;
    public bool coinsOnly;
    public BonusItems items = new();
    public GameItemsType gameItemRate;
}
