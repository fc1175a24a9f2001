namespace Grimhold;

/// <summary>Coins for the longest absence since the last claim, which the start of the game has noted.</summary>
public static class OfflineCoins
{
    const int MostMinutes = 360, LastZone = 10, ByZone = 75, ByMode = 25;

    static readonly Stored<int> away = Stored.Int("OflineMinutes");
    static readonly Stored<bool> isGreeting = Stored.Switch("OflineGreeting");

    /// <summary>Whoever comes daily is not held up each time.</summary>
    static readonly TimeSpan missed = TimeSpan.FromDays(2);

    public static int Minutes => Math.Clamp(away.Value, 0, MostMinutes);

    /// <summary>The coins that a minute away brings, by the last zone that the player has finished.</summary>
    public static int PerMinute
    {
        get
        {
            int zone = Player.stageID >= StagePlace.ZoneStages ? Player.zoneID : Player.zoneID - 1;
            if (zone is < 1 or > LastZone) return 0;
            var last = GameStageManager.GetInstance().GetGameStage(zone, StagePlace.ZoneStages);
            int modes = last?.normalMode == 1 ? 1 : 0;
            if (last?.hardMode == 1) modes = 2;
            return (ByZone * zone + ByMode * modes) / 2;
        }
    }

    /// <summary>How many coins wait for the player.</summary>
    public static int Coins => Remote.showOfflineCoins ? PerMinute * Minutes : 0;

    /// <summary>Tells whether the player comes back after days and has not been greeted yet.</summary>
    public static bool AreGreeting => isGreeting.Value && Coins > 0;

    /// <summary>Notes at the start of the game how long the player was away.</summary>
    public static void NoteAbsence(TimeSpan absence)
    {
        away.Value = Math.Max(away.Value, (int)absence.TotalMinutes);
        if (absence >= missed) isGreeting.Value = true;
    }

    /// <summary>Opens the popup in which they are claimed.</summary>
    public static void Offer()
    {
        isGreeting.Value = false;
        GamePopupController.instance?.ShowPoppupOfflieConInfo(PerMinute, Minutes);
    }

    /// <summary>Forgets the absence of somebody who is still being taught: the castle earns nothing for him.</summary>
    public static void DropInTutorial()
    {
        if (TutorialChain.Step >= TutorialStep.Research) return;
        away.Value = 0;
        isGreeting.Value = false;
    }

    /// <summary>Grants the coins and shows them.</summary>
    public static bool Claim(bool isDoubled)
    {
        long coins = (long)PerMinute * Minutes * (isDoubled ? 2 : 1);
        if (coins == 0) return false;
        away.Value = 0;
        new Payout(CurrencySource.Offline).Give(new Reward(BonusItems.BonusItemType.Coins, 0, coins)).Show();
        if (isDoubled) Prefs.SetInt("x2CoinsOffline", Prefs.GetInt("x2CoinsOffline") + 1);
        Prefs.Save();
        return true;
    }
}
