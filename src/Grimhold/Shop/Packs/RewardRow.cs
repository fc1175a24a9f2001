namespace Grimhold;

/// <summary>A row with a cell for each of some rewards: copies of the first.</summary>
public sealed class RewardRow : Component
{
    /// <summary>The rank by whose colour gems are shown. They have none, but are too precious for grey.</summary>
    const int GemRank = 3;

    public List<ItemBonusPackUI> cells;

    /// <summary>Makes cells until there are so many.</summary>
    public void Make(int count)
    {
        while (cells.Count < count) cells.Add(cells[0].Copy(Node));
    }

    public void Show(IReadOnlyList<Reward> rewards)
    {
        Make(rewards.Count);
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Node.IsOn = i < rewards.Count;
            if (i < rewards.Count)
                cells[i].Show(rewards[i].Kind == BonusItems.BonusItemType.Gem ? rewards[i] with { Rank = GemRank } : rewards[i]);
        }
    }
}
