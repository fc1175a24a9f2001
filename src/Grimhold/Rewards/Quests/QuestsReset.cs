/*
 * Empties the daily quest state, whether or not isFirst is set.
 */
namespace Grimhold;

sealed class QuestsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Player.DailyQuest = "";
        Save.ResetDailyQuest();
    }
}
