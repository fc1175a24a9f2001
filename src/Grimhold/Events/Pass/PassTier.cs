namespace Grimhold;

/// <summary>What a tier of the anniversary pass gives. Every bought one opens the golden track, too.</summary>
/// <param name="Candles">It brings the points of so many. The last one's leave room for three days of its tickets.</param>
/// <param name="Allowance">Tickets a day that come every <paramref name="Delay"/> seconds; further ones take ever longer.</param>
public sealed record PassTier(int Level, int PackID, int Candles, int Allowance, int Delay)
{
    public const int Top = 3;

    /// <summary>The tiers by their level; the first is for those who have bought none.</summary>
    public static readonly IReadOnlyList<PassTier> All =
    [
        new(0, 0, 0, GameConstant.dailyCandle, 90),
        new(1, 4004, 0, GameConstant.dailyCandle, 90),
        new(2, 4005, 9, 26, 60),
        new(Top, 4006, 11, 33, 30)
    ];

    public static PassTier? Of(int packID) => All.Skip(1).FirstOrDefault(tier => tier.PackID == packID);

    public bool IsOwned => IAPStoreManager.GetInstance().CheckIAPPackage(PackID);

    /// <param name="over">Tickets of the day beyond the allowance.</param>
    public double DelayBeyond(int over) => Level switch
    {
        2 => Math.Pow(1.1f, over) * (15 * over + 60),
        Top => Math.Pow(1.05f, over) * (5 * over + 40),
        _ => Math.Pow(1.1f, over) * 180 * over
    };
}
