/*
 * Shows one daily quest and acts on its button. SetQuestData must run first, since it stores the
 * model that Goal, GotoQuest and Go read. Tapping a running quest leads to the place where it is
 * done; tapping a finished one claims it through DailyQuestManager and has PopupDailyQuest fly the
 * points from this row.
 */
namespace Grimhold;

/// <summary>The row of a quest of the day.</summary>
public sealed class DailyQuestCell : Component
{
    public Image imgRow, imgIcon;
    /// <summary>The pictures of the row and its bar, by the quest's status.</summary>
    public List<Sprite> sprRow, sprFill;
    public Label lblQuest, lblActivePoint;
    public ProgressBar imgProgress;
    public Node btnGo, btnClaim, finishedOBj;

    DailyQuestModel dailyQuest = null!;

    Goal Goal => Goal.Of(dailyQuest.questType);

    public void SetQuestData(DailyQuestModel model)
    {
        dailyQuest = model;
        var status = model.questStatus;
        // The status is the index, so sprRow and sprFill each need three pictures in the order
        // Doing, Finished, Claimed.
        imgRow.Sprite = sprRow[(int)status];
        imgProgress.Filling.Sprite = sprFill[(int)status];
        imgIcon.Sprite = Goal.Picture;
        imgIcon.Tint = Color.White * (status == DailyQuestStatus.Claimed ? 0.55f : 1);
        lblQuest.Text = Texts.Format(DailyQuestManager.TermOf(model), model.requestValue);
        lblActivePoint.Text = $"+{model.activePoint}";
        imgProgress.Count(model.currentValue, model.requestValue);
        btnGo.IsOn = status == DailyQuestStatus.Doing;
        btnClaim.IsOn = status == DailyQuestStatus.Finished;
        finishedOBj.IsOn = status == DailyQuestStatus.Claimed;
    }

    public void GotoQuest()
    {
        // On a claimed quest neither branch acts, as the manager's Claim refuses all but Finished.
        if (dailyQuest.questStatus == DailyQuestStatus.Doing) Go();
        else if (DailyQuestManager.GetInstance().Claim(dailyQuest))
        {
            SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
            Node.GetAbove<PopupDailyQuest>()!.UpdateQuestProgress(dailyQuest, lblActivePoint.Node);
        }
    }

    void Go()
    {
        // A goal without a feature passes; a feature that is not admitted ends here and leaves the
        // popup open.
        if (Goal.Feature(0) is { } feature && !GameFeatureLock.Admits(feature)) return;
        if (Goal.Tab(0) == GameTabbar.Tabbar.Fight) GamePopupController.instance?.ShowPopupCampaignDetail(); // at once to the next stage
        else Goal.Go(0);
        this.CloseOwnPopup();
    }
}
