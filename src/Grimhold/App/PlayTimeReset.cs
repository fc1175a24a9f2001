/*
 * Zeroes the day's played seconds and saves the day as active.
 */
namespace Grimhold;

sealed class PlayTimeReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Prefs.SetInt("report_active_user", 1);
        Main.timeOnline = 0;
        var statistics = Save._gameStatsDBModel ??= Save.GetGameStatsDBModel();
        // A first run turns a stored 7 into 1, any other into 8.
        statistics.dayActive = isFirst ? 1 : statistics.dayActive + 1;
        Save.SaveGameStats();
    }
}
