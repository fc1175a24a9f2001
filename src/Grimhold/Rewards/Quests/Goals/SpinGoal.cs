/*
 * Counts spins of the lucky wheel for story quests and sets its own coin prizes. The wheel is a
 * popup without a tab, so Feature and Go are overridden.
 */
namespace Grimhold;

sealed class SpinGoal() : StoryGoal(QuestType.LuckySpin)
{
    /// <summary>
    /// In zone 3 the coins are 30,000, or what BattlePay gives if that is more; other prizes keep
    /// their numb.
    /// </summary>
    const int CoinsByZone = 10_000;

    public override int Count(QuestState state) => Save.GetCurrentLuckySpinQuest(state.List, state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_lucky_spin", Mark, count, state.Step.RequestValue1, End);

    /// <summary>The wheel's coins grow with the zone, and with what a battle pays.</summary>
    public override long Amount(QuestBonusItem prize) =>
        prize.items.bonusItemTypes is BonusItems.BonusItemType.Coins and var coins
            ? Math.Max(Player.zoneID * CoinsByZone, BattlePay.PrizeOf(coins))
            : prize.numb;

    public override string Feature(int target) => "LuckySpin";
    public override void Go(int target) => Main.ShowPopupLuckySpin();
}
