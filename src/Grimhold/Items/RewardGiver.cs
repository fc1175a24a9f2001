namespace Grimhold;

/// <summary>Gives rewards of a kind that only a feature above the items knows. The class lies in the folder of that feature.</summary>
public abstract class RewardGiver(BonusItems.BonusItemType kind) : Hook
{
    public BonusItems.BonusItemType Kind => kind;

    public abstract void Give(Reward reward);
}
