namespace Grimhold;

/// <summary>The ladder of rewards for stars, and which of them the player has taken.</summary>
public sealed class StarRewardManager : Store<StarRewardManager>
{
    readonly HashSet<int> claimed = [];

    public List<StarRewardModel> Ladder { get; } = Definitions.Get<StarRewardAssetData>("StarRewardAssetData").listStarRewardModel;

    /// <summary>Raised when a reward for stars was taken, of the ladder or of the bonus.</summary>
    public Signal Claimed { get; } = new();

    protected override void Load() =>
        claimed.UnionWith(Db.Table<StarRewardDBModel>().Where(row => row.isClaim == 1).Select(row => row.starRewardID));

    public bool IsClaimed(int rewardID) => claimed.Contains(rewardID);

    public bool CanClaim(StarRewardModel reward, int stars) => stars >= reward.star && !IsClaimed(reward.id);

    /// <summary>Tells whether so many stars have earned something that is not taken, on the ladder or as a bonus.</summary>
    public bool HasReward(int stars) => StarBonus.CanClaim(stars) || CanClaim(GetCurrentStarReward(), stars);

    /// <summary>The first reward on the ladder that is not taken; the last one if all are.</summary>
    public StarRewardModel GetCurrentStarReward() => Ladder.Find(reward => !IsClaimed(reward.id)) ?? Ladder[^1];

    /// <summary>
    /// Marks a reward as taken. False if it was taken before. The caller gives it in the same frame, and so in the same save.
    /// </summary>
    public bool ClaimStarReward(int rewardId)
    {
        if (!claimed.Add(rewardId)) return false;
        Db.Save(new StarRewardDBModel { counterID = rewardId, starRewardID = rewardId, isClaim = 1 });
        Claimed.RaiseLater();
        return true;
    }
}
