namespace Grimhold;

/// <summary>The gift for one day of the calendar.</summary>
public class DailyBonusModel
{
    public int day;
    public List<BonusItems> listBonusItem = [];
}

[DataFile("DailyGift")]
public class ListDailyGiftModel
{
    public List<DailyBonusModel> listDailyBonusModel = [];
}
