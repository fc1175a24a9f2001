using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Rewards for stars bring research points only since the streets count on them. Whoever took some before gets the points once.
/// </summary>
sealed class LateResearchStep : StartStep
{
    public override void Run()
    {
        var late = Db.Table<StarRewardDBModel>().Where(row => row.isClaim == 1).ToList();
        long points = 0;
        foreach (var row in late)
        {
            var reward = StarRewardManager.GetInstance().Ladder.Find(reward => reward.id == row.starRewardID);
            points += reward?.listbonusItem.Select(Reward.Of).Where(part => part.Kind == ResearchPoint).Sum(part => part.Amount) ?? 0;
            row.isClaim = StarRewardDBModel.WithResearch;
            Db.Save(row);
        }
        if (points > 0) GameItemManager.GetInstance().Grant(new(ResearchPoint, 0, points), CurrencySource.StarReward);
    }
}
