namespace Grimhold;

public enum EventPrizeType { coins = 1, gem, raidTicket, allies, items, material, allItem }

/// <summary>What a daily task or a hunted boss may give.</summary>
public class EventPrizeModel
{
    public int id;
    [Names("term")] public string name = "", description = "";
    /// <summary>The amount of the prize: fixValue if there is one, else something between the other two.</summary>
    public int minValue, maxValue, fixValue;
    public List<TreasureItemModel> listItemsNormal = [];
    public EventPrizeType prizeType = EventPrizeType.coins;
    public GameItemsType gameItemsType, PrizeRare;
}

[DataFile("eventPrize")]
public class ListPrizeDetailModel
{
    public List<EventPrizeModel> listPrizeModel = [];
}
