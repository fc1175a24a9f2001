/*
 * Counts purchases and sales for story quests. RequestValue2 is 0 for buying and 1 for selling;
 * the target is 0 for either currency, 1 for coins and 2 for cash, and Knows rejects a sale for
 * cash.
 */
using static Grimhold.GameTabbar;

namespace Grimhold;

sealed class ShopGoal() : StoryGoal(QuestType.Shop)
{
    public override int Count(QuestState state) => Save.GetCurrentShopQuest(state.List, state.Target, state.Step.RequestValue2);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_shop", Texts.Get(state.Step.RequestValue2 == 0 ? "buy" : "sell"), Mark, count,
            state.Step.RequestValue1, End)
            + (state.Target == 0 ? "" : $" {Texts.Get(state.Target == 1 ? "coin" : "cash")}");

    /// <summary>Nobody pays gems for what the player sells.</summary>
    public override bool Knows(QuestTypeModel step) => (step.TargetID, step.RequestValue2) is ( >= 0 and <= 2, 0) or (0 or 1, 1);

    public override Tabbar? Tab(int target) => Tabbar.Shop;
}
