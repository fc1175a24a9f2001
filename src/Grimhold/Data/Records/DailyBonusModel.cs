namespace Grimhold;

/// The gift of one day.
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
