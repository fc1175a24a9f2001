/*
 * Renews the daily quests and their chests, whatever isFirst says.
 */
namespace Grimhold;

sealed class DailyQuestsReset : DayReset
{
    public override void Run(bool isFirst) => DailyQuestManager.GetInstance().CheckDailyQuest();
}
