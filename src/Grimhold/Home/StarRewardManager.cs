namespace Grimhold;

/// <summary>The ladder of rewards for stars, and which of them the player has taken.</summary>
public sealed class StarRewardManager : Store<StarRewardManager>
{
    readonly HashSet<int> claimed = [];

    public List<StarRewardModel> Ladder { get; } = Definitions.Get<StarRewardAssetData>("StarRewardAssetData").listStarRewardModel;

    protected override void Load() => claimed.UnionWith(Db.Table<StarRewardDBModel>().Where(row => row.isClaim == 1).Select(row => row.starRewardID));

    public bool IsClaimed(int rewardID) => claimed.Contains(rewardID);

    /// <summary>The first one on the ladder that is not taken; the last one if all are.</summary>
    public StarRewardModel GetCurrentStarReward() => Ladder.Find(reward => !IsClaimed(reward.id)) ?? Ladder[^1];

    /// <summary>False if it was taken before. The caller gives the reward in the same frame, and so in the same save.</summary>
    public bool ClaimStarReward(int rewardId)
    {
        if (!claimed.Add(rewardId)) return false;
        Db.Save(new StarRewardDBModel { counterID = rewardId, starRewardID = rewardId, isClaim = 1 });
        return true;
    }
}
