/*
 * Fills one row of the daily tasks from its model. Pictures, texts and buttons follow the task's
 * status, and ShowPrize adds the prize in the size it has for this player. SetEventData keeps the
 * task, so that ClaimEventAction can claim it and draw the same row again.
 */
namespace Grimhold;

/// <summary>The row of a task of the day with its prize.</summary>
public sealed class EventCell : Component
{
    public Image imgRow;
    /// <summary>The pictures of the row and its bar, by the task's status.</summary>
    public List<Sprite> sprRow, sprFill;
    public Label lblName, lblEvent, lblPrizeDes, lblStatus;
    public RewardCell prize;
    public ProgressBar progressCounter;
    public Node btnClaim, done;

    DailyEventModel dailyEventModel = null!;

    public void SetEventData(DailyEventModel task)
    {
        dailyEventModel = task;
        var row = task.eventDBModel;
        lblName.Term = task.eventTypeModel.name;
        lblEvent.Term = task.name;
        // The status is the index here and in sprFill, so both lists need a picture for each
        // status.
        imgRow.Sprite = sprRow[row.eventStatus];
        progressCounter.Filling.Sprite = sprFill[row.eventStatus];
        btnClaim.IsOn = row.eventStatus == DailyEventManager.Reached;
        done.IsOn = row.eventStatus == DailyEventManager.Claimed;
        if (btnClaim.IsOn) lblStatus.Term = "daily_event_finish";
        else if (done.IsOn) lblStatus.Term = "daily_event_done";
        else lblStatus.Term = "daily_event_running";
        // CheckEvent goes on raising currentValue after the goal is reached, so a finished task
        // shows its goal instead: 23 done of 20 reads as 20 of 20.
        int count = row.eventStatus == DailyEventManager.Running ? row.currentValue : row.eventValue;
        progressCounter.Show(count, row.eventValue, Goal.Of(task.eventTypeModel.eventType).Progress(count, row.eventValue));
        ShowPrize(task.eventPrizeModel);
    }

    void ShowPrize(EventPrizeModel shown)
    {
        var pictures = GamePrefabsManager.instance;
        var picture = EventPrizes.MoneyOf(shown) is { } money ? pictures.GetRewardSprite(new(money, 0, 1))
            : pictures.listImgLootBox[(int)shown.PrizeRare];
        string name = Texts.Get(shown.prizeType switch
        {
            EventPrizeType.coins => "coins_box",
            EventPrizeType.gem => "gem_box",
            EventPrizeType.raidTicket => "raid_ticket_box",
            _ => shown.name
        });
        string least = Short(shown.minValue), most = Short(shown.maxValue);
        // A fixValue of 0 means that the amount is drawn between minValue and maxValue, so both
        // ends are shown.
        bool isFixed = shown.fixValue != 0;
        string amount = isFixed ? $"x{shown.fixValue}" : $"{least}-{most}";
        prize.Show(picture, 1, shown.prizeType == EventPrizeType.coins ? "" : amount); // the line below has room for long numbers
        prize._imgBG.Sprite = pictures.listImgRareBg[(int)shown.PrizeRare];
        lblPrizeDes.Text = isFixed ? Texts.Format("event_prize_box", name) : Texts.Format("event_prize_range", name, least, most);

        // Uses the factor that the payout uses, so a least amount of 2000 at factor 1.5 is shown
        // as 3000.
        string Short(int amount) => OstrelHelper.FormatNumber(amount * EventPrizes.FactorOf(shown));
    }

    public void ClaimEventAction()
    {
        // A refused claim leaves the row as it is.
        if (DailyEventManager.GetInstance().Claim(dailyEventModel)) SetEventData(dailyEventModel);
    }
}
