namespace Grimhold;

/// <summary>The badge of the free gifts. One is ready nearly always, so the badge asks for one look a day and then keeps quiet.</summary>
sealed class FreeStuffWaiting() : Waiting("FreeStuff")
{
    const string Seen = "FreeStuffSeen";

    static int Today => DateOnly.FromDateTime(Clock.Now).DayNumber;

    public override int Count => Prefs.GetInt(Seen) != Today && FreeStuffManager.instance.WaitsUntil(FreeStuffType.Coins) is null ? 1 : 0;

    public static void NoteSeen() => Prefs.SetInt(Seen, Today);
}
