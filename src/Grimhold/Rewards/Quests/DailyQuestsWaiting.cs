/*
 * Adds the finished, unclaimed quests to the chests ready for claiming.
 */
namespace Grimhold;

sealed class DailyQuestsWaiting() : Waiting("DailyQuest")
{
    public override int Count => DailyQuestManager.GetInstance().GetNumMissionFinish() + DailyChests.Waiting;
}
