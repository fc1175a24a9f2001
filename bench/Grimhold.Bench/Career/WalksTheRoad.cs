namespace Grimhold.Bench;

/// <summary>
/// The habit of walking the endless road for a quarter of an hour a day. He takes what the squad has walked by itself, and at the end of a
/// round its prizes and the new dawn.
/// </summary>
sealed class WalksTheRoad : Habit
{
    const double ADay = 15;

    int lastDay;

    public override void Follow()
    {
        if (!IsOpen("TabEndless") || lastDay == Days.Number) return;
        lastDay = Days.Number;
        var (rounds, offer) = (EndlessRounds.GetInstance(), OfflineOffer.GetInstance());
        if (rounds.CheckCounterTime()) rounds.Claim();
        if (offer.CheckOfflineCoins()) offer.Claim();
        var walker = new Wayfarer();
        walker.WalkFor(ADay);
        Minutes += walker.Minutes;
        Fight.GoHome();
    }
}
