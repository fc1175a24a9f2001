/*
 * Shows the daily quests, the points bar and the chests. A change in DailyQuestManager reloads the
 * rows, but after a claim the bar and chests wait for the counting tween, whose end reloads
 * everything. Chest taps go on to DailyChestUI.
 */
namespace Grimhold;

/// <summary>The quests of the day, their points and the chests that these open.</summary>
public sealed class PopupDailyQuest : Component
{
    /// <summary>
    /// The first spark lands at 0.45 s, just as the count starts; the last leaves at 9 × 0.05 =
    /// 0.45 s and lands at 0.9 s, before the count ends at 0.95 s.
    /// </summary>
    const int Sparks = 10;
    const float Counting = 0.5f, SparkEvery = 0.05f, SparkFlight = 0.45f;

    public Countdown lblTimeLeft;
    public Label lblActivePoint;
    public ProgressBar _sliderActiveProgress;
    public List<DailyChestButton> btnGift;
    public CellList listDailyQuestCell;
    public Node pointAnimFx;

    Tween counting;

    protected override void OnCreated()
    {
        var quests = DailyQuestManager.GetInstance();
        // Battle counts are kept elsewhere, so they are taken over before the rows are shown.
        quests.CatchUp();
        MaxMediationHelper.LoadRewardedAd();
        Watch(quests.Changed, ReloadDailyQuest);
        Watch(Days.GetInstance().Begun, CounterTimeLeft);
    }

    /// <summary>
    /// The target is a fixed midnight, so it has to be set again when a new day begins.
    /// </summary>
    public void CounterTimeLeft() => lblTimeLeft.To(Clock.Now.Date.AddDays(1),
        seconds => Texts.Format("time_left", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));

    public void ReloadDailyQuest()
    {
        var quests = DailyQuestManager.GetInstance();
        listDailyQuestCell.Show(quests.listDailyQuestModels, (DailyQuestCell cell, DailyQuestModel quest) => cell.SetQuestData(quest));
        if (counting.IsRunning) return; // the chests wake when the bar has come to them
        ShowPoints(quests.GetActivePoint());
        for (int slot = 0; slot < btnGift.Count; slot++) btnGift[slot].Show(slot);
    }

    void ShowPoints(float points)
    {
        lblActivePoint.Text = $"{(int)points}";
        _sliderActiveProgress.Show(points, DailyChests.AllPoints);
    }

    /// <summary>Lets the points of a quest that was claimed fly from its row to the bar.</summary>
    public void UpdateQuestProgress(DailyQuestModel quest, Node from)
    {
        // The quest is already claimed, so the sum includes it: at 45 points with a quest worth
        // 15, the bar counts from 30.
        int points = DailyQuestManager.GetInstance().GetActivePoint();
        counting.Stop();
        counting = Node.Count(points - quest.activePoint, points, Counting, ShowPoints).Delay(SparkFlight).Ease(Ease.Linear).Real();
        counting.Then(() =>
        {
            // Cleared first, so that the reload gets past its IsRunning check and updates the
            // chests.
            counting = default;
            ReloadDailyQuest();
        });
        for (int i = 0; i < Sparks; i++)
        {
            // Copies hang beside the template and destroy themselves on landing.
            var spark = pointAnimFx.Copy(pointAnimFx.Parent);
            spark.IsOn = true;
            spark.WorldPosition = from.WorldPosition;
            spark.Position += Rand.InCircle * 40;
            spark.MoveToWorld(lblActivePoint.Node.WorldPosition, SparkFlight).Delay(i * SparkEvery).Ease(Ease.InQuad)
                .Real().Then(() => spark.Destroy());
        }
    }

    public void ClaimActiveGift(int giftID)
    {
        // A ready chest opens its popup, one short of points tells how many it needs, and a
        // claimed one does nothing.
        if (DailyChests.CanClaim(giftID)) DailyChestUI.Open(giftID);
        else if (!DailyChests.IsClaimed(giftID))
            Main.ShowAlertAutoHide(Texts.Format("daily_chest_locked", GameConstant.activePointPrize[giftID]));
    }
}
