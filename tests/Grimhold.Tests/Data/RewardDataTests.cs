/*
 * Walks through all definition records, turns those that describe a reward into a Reward and
 * collects what Fault reports. The faults are asserted together at the end, so one run shows up to
 * 60 of them with their places.
 */
namespace Grimhold.Tests;

public class RewardDataTests
{
    [Fact]
    public void EveryRewardOfTheDataCanBeGiven()
    {
        TestHome.Fresh();
        World.Restart();
        var values = DefinitionRecords.All([]).ToList();
        // A BonusItems inside one of these owners is judged through the owner, which also supplies
        // its number, and must not be judged again alone.
        var inner = values.Where(v => v.Owner is TreasureItemModel or QuestBonusItem).Select(v => v.Content).OfType<BonusItems>().ToHashSet();
        List<string> faults = [];
        // Grouping by owner checks a record once, however many values it has, and names it by the
        // first place.
        foreach (var (owner, place) in values.GroupBy(v => v.Owner, v => v.Place).Select(g => (g.Key, g.First())))
        {
            Reward? reward = owner switch
            {
                TreasureItemModel entry => Reward.Of(entry),
                QuestBonusItem entry => Reward.Of(entry.items, entry.numb),
                LuckySpinWheelData.Prize { coinsLucky: >= 0 } or LuckySpinWheelData.Prize { list: not "" } => null, // drawn or grown later
                LevelBonusItemModel entry => Reward.Of(entry),
                BonusItems entry when !inner.Contains(entry) => Reward.Of(entry),
                _ => null
            };
            if (reward?.Fault() is { } fault) faults.Add($"{place}: {fault}");
        }
        Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults.Take(60)));
    }
}
