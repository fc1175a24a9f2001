namespace Grimhold;

sealed class SpinGoal() : Goal(QuestType.LuckySpin)
{
    public override int Count(QuestState state) => Save.GetCurrentLuckySpinQuest(state.List, state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_lucky_spin", Mark, count, state.Step.RequestValue1, End, Texts.Get(state.Quest.description));
}
