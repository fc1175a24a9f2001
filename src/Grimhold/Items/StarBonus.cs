namespace Grimhold;

/// <summary>The star bonus: coins and gems for each further step, beside the ladder of rewards for stars.</summary>
static class StarBonus
{
    static List<StarRewardModel> Steps => Definitions.Get<StarRewardAssetData>("BonusStarUI").listStarRewardModel;

    /// <summary>The next step of the bonus; none before the lessons are over, and when all steps are done.</summary>
    public static StarRewardModel? Next => TutorialChain.Step >= TutorialStep.Research ? Steps.ElementAtOrDefault(Player.starBonus) : null;

    public static bool CanClaim(int stars) => Next is { } next && stars >= next.star;

    /// <summary>Pays the next step and answers it; none if the player has too few stars.</summary>
    public static StarRewardModel? Claim()
    {
        if (Next is not { } step || GameStageManager.GetInstance().GetTotalStar() < step.star) return null;
        Player.starBonus++;
        foreach (var entry in step.listbonusItem) GameItemManager.GetInstance().ClaimBonusItemModel(entry, CurrencySource.StarReward);
        Save.SavePlayerData();
        StarRewardManager.GetInstance().Claimed.RaiseLater();
        return step;
    }
}
