namespace Grimhold;

/// <summary>The page of Halloween: today's missions and the three ways to take their prize.</summary>
public sealed class HalloweenEventPopupDetail : Component
{
    public Countdown timeLeft;
    public ProgressBar imageFullProgress;
    public List<DailyEventCellUI> listMission;
    public ItemBonusPackUI prize;
    public Label lblNumbKeys;
    public Button btnClaim;
    public Node btnClaimVip, btnClaimAds, listBtnClaim, finished;

    static ZombieDailyEventManager Halloween => ZombieDailyEventManager.GetInstance();

    protected override void OnCreated()
    {
        Watch(Halloween.Changed, CheckMissionFrogress);
        Listen(Days.GetInstance().Begun, CheckMissionFrogress);
    }

    /// <summary>Nothing counts while this is open: a battle waits behind it.</summary>
    void CheckMissionFrogress()
    {
        var today = ZombieDailyEventManager.GetHalloweenEvent();
        timeLeft.To(Halloween.Season.End, OstrelHelper.ForMatTimeCounterPVPSeason);
        imageFullProgress.Show(Halloween.Share, 1, Halloween.Percent);
        foreach (var (cell, mission) in listMission.Zip(today.listEventData)) cell.SetEventData(mission);
        var reward = Reward.Of(today.listPrizeModel[0]);
        prize.Show(reward with { Amount = 1 });
        lblNumbKeys.Text = $"X{reward.Amount}";

        (listBtnClaim.IsOn, finished.IsOn) = (!Halloween.IsClaimed, Halloween.IsClaimed);
        btnClaim.IsInteractable = btnClaimVip.IsOn = Halloween.CanClaim;
        btnClaimAds.IsOn = Halloween.CanClaim && OstrelHelper.checkInternetAvail();
    }

    public void ClaimNormal() => ClaimPrize(1);
    public void ClaimAds() => MaxMediationHelper.ShowRewaredAd(AdsSource.X2Event, () => ClaimPrize(2));

    public void ClaimVip()
    {
        if (Player.vipLevel < ZombieDailyEventManager.DoublingVip) MainController.GetInstance().ShowPopupVipPack();
        else ClaimPrize(2);
    }

    void ClaimPrize(int factor)
    {
        if (Halloween.Claim(factor) is not { Count: > 0 } prizes) return;
        if (!IsGone) this.CloseOwnPopup();
        MainController.GetInstance().ShowPopupClaimItemNEW(prizes, CurrencySource.Event);
    }
}
