namespace Grimhold;

/// <summary>The gift of one day.</summary>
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
