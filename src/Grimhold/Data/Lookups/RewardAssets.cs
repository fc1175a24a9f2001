namespace Grimhold;

/// <summary>The gift calendar; its first week is the seven-day gift.</summary>
[DataFile("DailyGiftAssetData")]
public class DailyGiftAssetData
{
    public List<DailyBonusModel> listDailyBonusModel = [];
}

/// <summary>Ladders of rewards for stars.</summary>
[DataFile("StarRewardAssetData", "BonusStarUI")]
public class StarRewardAssetData
{
    public List<StarRewardModel> listStarRewardModel = [];
}
