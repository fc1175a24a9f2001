/*
 * Counts the coins or cash used, for story quests, and sends the player to the shop.
 */
using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

sealed class UsingGoal() : StoryGoal(QuestType.Using)
{
    public override int Count(QuestState state) => Save.GetCurrentUsingQuest(state.List, (UsingQuestTarget)state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_using", Mark, count, state.Step.RequestValue1, End, Name(state.Target, "coin", "cash"));

    public override Tabbar? Tab(int target) => Tabbar.Shop;
    /// <summary>
    /// Keeps out targets that the cast in Count would let through undefined.
    /// </summary>
    public override bool Knows(QuestTypeModel step) => Enum.IsDefined((UsingQuestTarget)step.TargetID);
}
