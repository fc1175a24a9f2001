using static Grimhold.GameTabbar;

namespace Grimhold;

sealed class ShopGoal() : Goal(QuestType.Shop)
{
    public override int Count(QuestState state) => Save.GetCurrentShopQuest(state.List, state.Target, state.Step.RequestValue2);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_shop", Texts.Get(state.Step.RequestValue2 == 0 ? "buy" : "sell"), Mark, count, state.Step.RequestValue1, End)
            + (state.Target == 0 ? "" : $" {Texts.Get(state.Target == 1 ? "coin" : "cash")}");

    public override Tabbar? Tab(int target) => Tabbar.Shop;
}
