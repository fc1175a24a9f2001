namespace Grimhold;

/// <summary>The popup of the whole gift calendar.</summary>
public sealed class PopupDailyGiftUI : Component
{
    /// <summary>How many days that are taken stay in sight above today's.</summary>
    const int Above = 2;

    public CellList listDailyCell;
    public ProgressBar _sliderProgress;

    protected override void OnCreated() => Watch(Days.GetInstance().Begun, Show);

    protected override void OnStarted()
    {
        Node.ForceLayout();
        if (Player.gift7day >= LoginCalendar.FirstWeek - 1) listDailyCell.ScrollTo(Player.gift7day - Above);
    }

    void Show()
    {
        int days = LoginCalendar.Gifts.Count;
        listDailyCell.Show(Enumerable.Range(0, days), (DailyGiftCellUI cell, int day) => cell.SetDailyBonus(day));
        _sliderProgress.Count(Player.gift7day, days);
    }
}
