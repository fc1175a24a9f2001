namespace Grimhold;

/// <summary>A row of rewards. Its first cell is copied as often as needed.</summary>
public sealed class RewardGroup : Component
{
    public RewardCell First => Node.Child(0).Get<RewardCell>()!;

    public void UpdateData(IEnumerable<Reward> rewards)
    {
        int count = 0;
        foreach (var reward in rewards)
        {
            if (count == Node.ChildCount) Node.Child(0).Copy(Node);
            Node.Child(count++).Get<RewardCell>()!.Init(reward);
        }
        for (int i = 0; i < Node.ChildCount; i++) Node.Child(i).IsOn = i < count;
    }
}
