namespace Grimhold;

/// <summary>A cell for each of some rewards: copies of the first.</summary>
public sealed class RewardRow : Component
{
    /// <summary>Gems have no rank, but are too precious for grey.</summary>
    const int GemRank = 3;

    public List<ItemBonusPackUI> cells;

    /// <summary>So many cells, if it has fewer.</summary>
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
