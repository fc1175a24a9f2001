namespace Grimhold;

/// <summary>The cell of a day in a calendar of gifts.</summary>
public sealed class DailyBonusItemUI : Component
{
    public Label lblDay;
    public Label? lblItemName;
    public RewardGroup rewards;
    public Node canCollectObj, hasCollectObj;

    /// <summary>Shows the gift of a day, named after the first of its rewards.</summary>
    public void SetDailyBonusItem(int day, GiftState state, params Reward[] gift)
    {
        SetDay(day, state);
        rewards.UpdateData(gift);
        lblItemName?.Term = gift[0].Term;
    }

    /// <summary>Shows a day whose gift is drawn or chosen when it is claimed.</summary>
    public void SetItemPrize(int day, GiftState state, Sprite picture, int rank, [Names("term")] string name)
    {
        SetDay(day, state);
        rewards.First.Show(picture, rank);
        lblItemName?.Term = name;
    }

    void SetDay(int day, GiftState state)
    {
        lblDay.Text = Texts.Format("day", day);
        canCollectObj.IsOn = state == GiftState.Due;
        hasCollectObj.IsOn = state == GiftState.Taken;
        rewards.Get<CanvasGroup>()!.Alpha = state == GiftState.Taken ? 0.55f : 1;
    }
}
