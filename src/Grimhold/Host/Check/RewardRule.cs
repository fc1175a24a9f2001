namespace Grimhold;

/// <summary>A check of the content: whatever a definition file promises can be given.</summary>
sealed class RewardRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) => RewardOf(value)?.Fault();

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
