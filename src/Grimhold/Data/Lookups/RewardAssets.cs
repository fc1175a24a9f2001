namespace Grimhold;

/// <summary>The gift calendar; its first week is the seven-day gift.</summary>
[DataFile("DailyGiftAssetData")]
public class DailyGiftAssetData
{
    public List<DailyBonusModel> listDailyBonusModel = [];

    public DailyBonusModel? GetDailyGiftModel(int day) => listDailyBonusModel.Find(d => d.day == day);
}

/// <summary>The ladders of rewards for stars.</summary>
[DataFile("StarRewardAssetData", "BonusStarUI")]
public class StarRewardAssetData
{
    public List<StarRewardModel> listStarRewardModel = [];

    public StarRewardModel? GetCityWithID(int cityID) => listStarRewardModel.Find(r => r.id == cityID);
}
