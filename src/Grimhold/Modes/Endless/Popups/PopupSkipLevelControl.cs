/*
 * Offers skips of three lengths and redraws them whenever the run changes, since a target may fall
 * behind while the popup is open. The skip methods all lead to SkipLevel, which checks the target
 * again, takes any payment and hands the move to ZombieEndlessManager.
 */
namespace Grimhold;

/// <summary>
/// The popup that takes the run ahead, with the tokens of the kilometres that it skips. No skip is paid for that would lead back.
/// </summary>
public sealed class PopupSkipLevelControl : Component
{
    const int numbLevelSkipNormal = 10, numbLevelSkipADS = 20, numbLevelSkipIAP = EndlessPacks.SkipKm, Vip = 2;

    static readonly Price big = Price.Gems(50), super = Price.Gems(300);

    public Button btnSkipFree, btnSkipCashBig, btnVipSkip, btnSkipSuperCash, btnPack;
    public PriceUI priceBig, priceSuper;
    public Label lblSkipNormal, lblSkipAds, lblSkipIAP;

    static int Km => EndlessManager.Row.numbKm;
    /// <summary>
    /// A target equal to the present kilometre does not count as ahead.
    /// </summary>
    static bool IsAhead(int level) => EndlessManager.SkipTarget(level) > Km;

    // The run goes on behind it.
    protected override void OnCreated() => Watch(EndlessManager.GetInstance().Changed, CheckLevel);

    void CheckLevel()
    {
        btnVipSkip.Node.IsOn = Player.vipLevel >= Vip;
        lblSkipNormal.Text = Offer("skip_to_level2", numbLevelSkipNormal, isBought: false);
        // VIPs make this skip without a price, which SkipLevel reports as not bought, so their
        // preview is reckoned the same way.
        lblSkipAds.Text = Offer("skip_to_level2", numbLevelSkipADS, isBought: !btnVipSkip.Node.IsOn);
        lblSkipIAP.Text = Offer("skip_level_best_deal2", numbLevelSkipIAP, isBought: true);
        btnSkipCashBig.Node.IsOn = !btnVipSkip.Node.IsOn;
        btnSkipFree.IsInteractable = IsAhead(numbLevelSkipNormal);
        btnSkipCashBig.IsInteractable = btnVipSkip.IsInteractable = IsAhead(numbLevelSkipADS);
        btnPack.IsInteractable = IsAhead(numbLevelSkipIAP);
        priceBig.Show(big);
        priceSuper.Show(super);
    }

    static string Offer([Names("term")] string term, int level, bool isBought)
    {
        int km = EndlessManager.SkipTarget(level);
        return Texts.Format(term, $"<color=yellow>{km}</color>",
            $"<color=yellow>{OstrelHelper.FormatGameMoney(EndlessManager.GetInstance().TokensOfSkip(km, isBought))}</color>");
    }

    public void SkipLevelNormal() => SkipLevel(numbLevelSkipNormal);
    public void SkipLevelCashBig() => SkipLevel(numbLevelSkipADS, big);

    public void SkipLevelSuperCash()
    {
        // From this kilometre on the button only closes the popup. Before it, SkipLevel still
        // checks the target once the player has agreed to pay, as the run may have moved on
        // meanwhile.
        if (Km >= numbLevelSkipIAP) this.CloseOwnPopup();
        else Main.AskToPay(() => SkipLevel(numbLevelSkipIAP, super), super);
    }

    /// <summary>Skips for an ad, which VIPs need not watch.</summary>
    public void SkipLevelAds()
    {
        // The target is tested before the ad, so that none is watched for a skip already too late,
        // and again by SkipLevel after it.
        if (Player.vipLevel >= Vip) SkipLevel(numbLevelSkipADS);
        else if (IsAhead(numbLevelSkipADS)) MaxMediationHelper.ShowRewaredAd(AdsSource.End_Less_Skip_Km, () => SkipLevel(numbLevelSkipADS));
    }

    /// <summary>
    /// Without a running road nothing happens. The target is tested before TryPay, so a skip that
    /// comes too late brings an alert and costs nothing. A null price means that nothing is paid,
    /// and the road is then told that the skip was not bought.
    /// </summary>
    void SkipLevel(int level, Price? price = null)
    {
        if (ZombieEndlessManager.Instance is not { } road) return;
        if (!IsAhead(level)) Main.ShowAlert("", Texts.Get("skip_too_late"));
        else if (price is null || Wallet.TryPay(price.Value, CurrencySpendSource.SkipLevel))
        {
            this.CloseOwnPopup();
            road.SkipToLevel(EndlessManager.SkipTarget(level), isBought: price is not null);
        }
    }
}
