/*
 * Adds up both lists' claimable quests anew at each read.
 */
namespace Grimhold;

sealed class QuestsWaiting() : Waiting("QuestPanel", "PopupMore")
{
    public override int Count => QuestState.Claimable(QuestSequenceType.Complete) + QuestState.Claimable(QuestSequenceType.Daily);
}
