namespace Grimhold;

/// The gift calendar; its first week is the seven-day gift.
[DataFile("DailyGiftAssetData")]
public class DailyGiftAssetData
{
    public List<DailyBonusModel> listDailyBonusModel = [];

    public DailyBonusModel? GetDailyGiftModel(int day) => listDailyBonusModel.Find(d => d.day == day);
}

/// Ladders of rewards for stars.
[DataFile("StarRewardAssetData", "BonusStarUI")]
public class StarRewardAssetData
{
    public List<StarRewardModel> listStarRewardModel = [];

    public StarRewardModel? GetCityWithID(int cityID) => listStarRewardModel.Find(r => r.id == cityID);
}
