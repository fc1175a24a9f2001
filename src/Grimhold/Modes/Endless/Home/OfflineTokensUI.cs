/*
 * Shows the open OfflineOffer and redraws it on each Changed signal, so the buttons only alter the
 * offer and leave the numbers to Show. The multipliers and the payout are kept by the offer, not
 * here.
 */
namespace Grimhold;

/// <summary>The popup of what an absence has earned, and of how to make more of it. However it is closed, that claims it.</summary>
public sealed class OfflineTokensUI : Component
{
    const int Vip = 2;

    public Label lblOfflineToken, lblOfflineTime, lblOfflineKM, lblPriceX20;
    public Button btnX2OfflineToken, btnX20_OfflineToken, btnVip;

    static OfflineOffer Offer => OfflineOffer.GetInstance();

    protected override void OnCreated()
    {
        Watch(Offer.Changed, Show);
        Get<PopupController>()!.Closed += Offer.Claim;
    }

    /// <summary>
    /// After a claim this changes nothing, as the offer is closed already. Otherwise it closes the
    /// offer without a new time stamp, so the absence still counts at the next look.
    /// </summary>
    protected override void OnDestroyed() => Offer.Withdraw();

    void Show()
    {
        lblOfflineToken.Text = OstrelHelper.FormatGameMoney(Math.Floor(Offer._offlineToken));
        lblOfflineTime.Text =
            $"{Texts.Get("offline_time").ToUpperInvariant()} <color=yellow>{Texts.Format("minutes_count", Offer.Minutes)}</color>";
        // An absence too short for a kilometre still earns tokens by its minutes, so the line is
        // left empty instead of showing 0.
        lblOfflineKM.Text = Offer.offlineKM < 1 ? ""
            : $"{Texts.Get("offline_KM").ToUpperInvariant()} <color=yellow>{Texts.Format("endless_km", Offer.offlineKM)}</color>";
        lblPriceX20.Text =
            $"{Texts.Format("token_times", 20, Texts.Get("reward"))}  "
                + $"{IAPMoneyController.Instance().GetTarrifWithID(EndlessPacks.Twentyfold)?.PriceText}";
        // VIPs from level 2 get the free button in place of the priced one, so just one of the two
        // is shown.
        btnVip.Node.IsOn = Player.vipLevel >= Vip;
        btnX20_OfflineToken.Node.IsOn = !btnVip.Node.IsOn;
        btnX2OfflineToken.IsInteractable = !Offer.IsDoubled;
        btnX20_OfflineToken.IsInteractable = btnVip.IsInteractable = !Offer.IsTwentyfold;
    }

    public void X2OfflineToken() => MaxMediationHelper.ShowRewaredAd(AdsSource.Offline_Token, Offer.Double);

    public void X20_OfflineToken()
    {
        // AddTwentyfold counts up, so a second press would be stored for a later absence.
        if (Offer.IsTwentyfold) return;
        if (Player.vipLevel >= Vip) Offer.AddTwentyfold();
        else IAPMoneyController.Instance().Buy(EndlessPacks.Twentyfold);
    }

    public void ClaimTokenAction() => this.CloseOwnPopup();
}
