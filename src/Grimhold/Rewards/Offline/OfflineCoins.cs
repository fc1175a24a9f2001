namespace Grimhold;

/// <summary>Coins for the longest absence since the last claim, which the start of the game has noted.</summary>
public static class OfflineCoins
{
    const string Away = "OflineMinutes", Seen = "lastTimeSeen";
    const int MostMinutes = 360, LastZone = 10, ByZone = 75, ByMode = 25;

    public static int Minutes => Math.Clamp(Property.GetInt(Away), 0, MostMinutes);

    /// <summary>By the last zone that the player has finished.</summary>
    public static int PerMinute
    {
        get
        {
            int zone = Player.stageID >= StagePlace.ZoneStages ? Player.zoneID : Player.zoneID - 1;
            if (zone is < 1 or > LastZone) return 0;
            var last = GameStageManager.GetInstance().GetGameStage(zone, StagePlace.ZoneStages);
            return (ByZone * zone + ByMode * (last?.hardMode == 1 ? 2 : last?.normalMode == 1 ? 1 : 0)) / 2;
        }
    }

    /// <summary>Now and then while the game runs: time played is no time away.</summary>
    public static void NotePresence() => Property.SetText(Seen, Clock.Write(Clock.Now));

    /// <summary>At the start of the game.</summary>
    /// <param name="lastStart">None for a new player.</param>
    public static void NoteAbsence(DateTime now, DateTime? lastStart)
    {
        var left = Clock.TryRead(Property.GetText(Seen), out var seen) && seen > lastStart && seen <= now ? seen : lastStart;
        Property.SetInt(Away, left is { } since ? Math.Max(Property.GetInt(Away), (int)(now - since).TotalMinutes) : 0);
    }

    /// <summary>The castle earns nothing for somebody who is still being taught.</summary>
    public static void DropInTutorial()
    {
        if (Player.Tutorial < (int)TutorialStep.Research) Property.SetInt(Away, 0);
    }

    /// <summary>Grants and shows them.</summary>
    public static bool Claim(bool isDoubled)
    {
        long coins = (long)PerMinute * Minutes * (isDoubled ? 2 : 1);
        if (coins == 0) return false;
        Property.SetInt(Away, 0);
        new Payout(CurrencySource.Offline).Give(new Reward(BonusItems.BonusItemType.Coins, 0, coins)).Show();
        if (isDoubled) Prefs.SetInt("x2CoinsOffline", Prefs.GetInt("x2CoinsOffline") + 1);
        Prefs.Save();
        return true;
    }
}
