namespace Grimhold;

/// <summary>Keeps the Halloween event: 1 once today's prize was claimed, and the candy collected today.</summary>
public static class HalloweenDBDataAsset
{
    static readonly Stored<int> claimed = Stored.EarlyInt("event.halloween"), candies = Stored.EarlyInt("event.halloween.candy");

    public static int GetHalloweenEventStatus() => claimed.Value;
    public static void SetHalloweenEventStatus(int status) => claimed.Value = status;
    public static int GetHalloweenCandy() => candies.Value;
    public static void SetHalloweenCandy(int candy) => candies.Value = candy;
}
