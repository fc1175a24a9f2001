namespace Grimhold;

/// <summary>The ladder as the server sends it.</summary>
public sealed class EndlessConfig
{
    const int MostRungs = 200, MostPrizes = 8, MostOfOne = 10_000;
    const long MostMoney = 1_000_000_000_000;

    /// <summary>The round as the server counts it. The game counts its rounds itself.</summary>
    public int round;
    public string? startDate;
    public List<StarRewardModel>? list;

    /// <summary>The ladder, if it has rungs that rise and prizes that can be given.</summary>
    public List<StarRewardModel>? Checked()
    {
        if (list is not { Count: > 0 and <= MostRungs }) return null;
        int below = 0;
        foreach (var rung in list)
        {
            if (rung is not { listbonusItem: { Count: <= MostPrizes } prizes } || rung.star <= below || !prizes.TrueForAll(CanBeGiven))
                return null;
            below = rung.star;
            if (!Texts.Has(rung.name ?? "")) rung.name = "endless"; // a place that only that server knows
        }
        return list;
    }

    static bool CanBeGiven(LevelBonusItemModel? prize) =>
        prize is { bonusValue: >= 0 and <= MostMoney, numbBonus: <= MostOfOne } && Reward.Of(prize).Fault() is null;
}
