namespace Grimhold;

/// <summary>The gift calendar; its first week is the seven-day gift.</summary>
[DataFile("DailyGiftAssetData")]
public class DailyGiftAssetData
{
    public List<DailyBonusModel> listDailyBonusModel = [];

    /// <summary>Finds the gift of a day, for a screen that knows only its number.</summary>
    public DailyBonusModel? GetDailyGiftModel(int day) => listDailyBonusModel.Find(d => d.day == day);
}

/// <summary>The ladders of rewards for stars.</summary>
[DataFile("StarRewardAssetData", "BonusStarUI")]
public class StarRewardAssetData
{
    public List<StarRewardModel> listStarRewardModel = [];

    /// <summary>Finds a reward of the ladder, for a screen that knows only its id.</summary>
    public StarRewardModel? GetCityWithID(int cityID) => listStarRewardModel.Find(r => r.id == cityID);
}
