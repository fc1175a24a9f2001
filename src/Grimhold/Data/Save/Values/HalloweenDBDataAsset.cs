namespace Grimhold;

/// <summary>The Halloween event: 1 once today's prize was claimed, and the candy collected today.</summary>
public static class HalloweenDBDataAsset
{
    const string StatusKey = "event.halloween", CandyKey = "event.halloween.candy";

    public static int GetHalloweenEventStatus() => Property.TryGetInt(StatusKey);
    public static void SetHalloweenEventStatus(int status) => Property.TrySetInt(StatusKey, status);
    public static int GetHalloweenCandy() => Property.TryGetInt(CandyKey);
    public static void SetHalloweenCandy(int candy) => Property.TrySetInt(CandyKey, candy);
}
