namespace Grimhold;

/// <summary>A quest of the day.</summary>
public sealed class DailyQuestCell : Component
{
    public Image imgRow, imgIcon;
    /// <summary>By the quest's status.</summary>
    public List<Sprite> sprRow, sprFill;
    public Label lblQuest, lblActivePoint, lblGo;
    public ProgressBar imgProgress;
    public Node btnGo, btnClaim, finishedOBj;

    DailyQuestModel dailyQuest = null!;

    public void SetQuestData(DailyQuestModel model)
    {
        dailyQuest = model;
        var status = model.questStatus;
        imgRow.Sprite = sprRow[(int)status];
        imgProgress.Filling.Sprite = sprFill[(int)status];
        imgIcon.Tint = Color.White * (status == DailyQuestStatus.Claimed ? 0.55f : 1);
        lblQuest.Text = Texts.Format($"daily_quest_{model.questID}", model.requestValue);
        lblActivePoint.Text = $"+{model.activePoint}";
        imgProgress.Count(model.currentValue, model.requestValue);
        btnGo.IsOn = status == DailyQuestStatus.Doing;
        var road = FeatureLockData.Of("TabEndless");
        lblGo.Text = model.questType == DailyQuestType.IdleKM && road.IsLocked ? road.ShortCondition : Texts.Get("go_to");
        btnClaim.IsOn = status == DailyQuestStatus.Finished;
        finishedOBj.IsOn = status == DailyQuestStatus.Claimed;
    }

    public void GotoQuest()
    {
        if (dailyQuest.questStatus == DailyQuestStatus.Doing) Go();
        else if (DailyQuestManager.GetInstance().Claim(dailyQuest))
        {
            SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
            Node.GetAbove<PopupDailyQuest>()!.UpdateQuestProgress(dailyQuest, lblActivePoint.Node);
        }
    }

    void Go()
    {
        switch (dailyQuest.questType)
        {
            case DailyQuestType.KillZombie or DailyQuestType.KillBoss or DailyQuestType.CompleteStage:
                GamePopupController.instance?.ShowPopupCampaignDetail();
                break;
            case DailyQuestType.IdleKM:
                if (!GameFeatureLock.Admits("TabEndless")) return;
                GamePopupController.instance?.ShowPopupNewEndless();
                break;
            case DailyQuestType.UpgradeHero:
                GameTabbar.GoTo(GameTabbar.Tabbar.Heroes);
                break;
        }
        this.CloseOwnPopup();
    }
}
