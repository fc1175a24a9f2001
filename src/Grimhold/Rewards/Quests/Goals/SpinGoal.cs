namespace Grimhold;

sealed class SpinGoal() : StoryGoal(QuestType.LuckySpin)
{
    const int CoinsByZone = 10_000;

    public override int Count(QuestState state) => Save.GetCurrentLuckySpinQuest(state.List, state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_lucky_spin", Mark, count, state.Step.RequestValue1, End);

    /// <summary>The wheel's coins grow with the zone.</summary>
    public override int Amount(QuestBonusItem prize) =>
        prize.items.bonusItemTypes == BonusItems.BonusItemType.Coins ? Player.zoneID * CoinsByZone : prize.numb;

    public override string Feature(int target) => "LuckySpin";
    public override void Go(int target) => Main.ShowPopupLuckySpin();
}
