namespace Grimhold;

/// <summary>Counts a day for the statistics once the player has come home on it.</summary>
sealed class ActiveDayStep : HomeStep
{
    public override void Run()
    {
        if (Prefs.GetInt("report_active_user") != 1) return;
        Prefs.SetInt("report_active_user", 0);
        Prefs.Save();
        if (Save._gameStatsDBModel is not { } stats) return;
        stats.dayActive++;
        Save.SaveGameStats();
    }
}
