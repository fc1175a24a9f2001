/*
 * Shows how far today's Halloween missions are and hands out their prize. CheckMissionFrogress
 * draws the whole page again when the event changes or a day begins. The three claim buttons
 * differ in their factor and condition, and all end in ClaimPrize, where the event manager decides
 * whether the prize is due.
 */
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

    protected override void OnCreated()
    {
        Watch(ZombieDailyEventManager.GetInstance().Changed, CheckMissionFrogress);
        Listen(Days.GetInstance().Begun, CheckMissionFrogress);
    }

    /// <summary>Looks how far the missions are. Nothing counts while this is open: a battle waits behind it.</summary>
    void CheckMissionFrogress()
    {
        var halloween = ZombieDailyEventManager.GetInstance();
        var today = ZombieDailyEventManager.GetHalloweenEvent();
        timeLeft.To(halloween.Season.End);
        imageFullProgress.Show(halloween.Share, 1, halloween.Percent);
        // Zip ends with the shorter list, so a mission without a cell isn't shown and a cell
        // without a mission keeps its old content.
        foreach (var (cell, mission) in listMission.Zip(halloween.Missions)) cell.SetEventData(mission);
        var reward = Reward.Of(today.listPrizeModel[0]);
        // The picture is shown for a single piece, because the amount has its own label.
        prize.Show(reward with { Amount = 1 });
        lblNumbKeys.Text = reward.AmountText;

        (listBtnClaim.IsOn, finished.IsOn) = (!halloween.IsClaimed, halloween.IsClaimed);
        btnClaim.IsInteractable = btnClaimVip.IsOn = halloween.CanClaim;
        btnClaimAds.IsOn = halloween.CanClaim && OstrelHelper.checkInternetAvail();
    }

    public void ClaimNormal() => ClaimPrize(1);
    public void ClaimAds() => MaxMediationHelper.ShowRewaredAd(AdsSource.X2Event, () => ClaimPrize(2));

    public void ClaimVip()
    {
        if (VipMembership.Require()) ClaimPrize(2);
    }

    void ClaimPrize(int factor)
    {
        // The answer is empty if the prize isn't due, so a second press pays nothing. Otherwise it
        // is already noted as claimed and has to be handed over at once.
        if (ZombieDailyEventManager.GetInstance().Claim(factor) is not { Count: > 0 } prizes) return;
        // The page may be gone by the time an ad ends.
        if (!IsGone) this.CloseOwnPopup();
        Main.ShowPopupClaimItemNEW(prizes, CurrencySource.Event);
    }
}
