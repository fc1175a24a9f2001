/*
 * Turns a value of a definition file into the reward it promises and reports why that can't be
 * given, or null if nothing is wrong. Prizes on a level bonus are checked first, by type.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>A check of the content: whatever a definition file promises can be given.</summary>
sealed class RewardRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) =>
        value.Content is LevelBonusItemModel { prizes: > 0, bonusItemTypes: not (Coins or Scrap or ResearchPoint) }
            ? "only coins, scrap and research points can be worth prizes"
            : RewardOf(value)?.Fault();

    /// <summary>
    /// Items owned by a treasure or quest entry are passed over, for their owner's own arm covers
    /// them.
    /// </summary>
    static Reward? RewardOf(DefinitionFile.Value value) => value.Content switch
    {
        TreasureItemModel entry => Reward.Of(entry),
        QuestBonusItem entry => Reward.Of(entry.items, entry.numb),
        BonusItems entry when value.Owner is not (TreasureItemModel or QuestBonusItem) => Reward.Of(entry),
        LuckySpinWheelData.Prize { coinsLucky: >= 0 } or LuckySpinWheelData.Prize { list: not "" } => null, // settled when it is drawn
        LevelBonusItemModel entry => Reward.Of(entry),
        _ => null
    };
}
