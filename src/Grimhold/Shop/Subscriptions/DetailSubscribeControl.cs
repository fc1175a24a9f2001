/*
 * Draws itself from VipMembership when a day begins and again after a successful claim, so button,
 * check mark and countdown follow the same AreGemsWaiting.
 */
namespace Grimhold;

/// <summary>The page on which a VIP fetches the day's gems, or sees when the next come.</summary>
public sealed class DetailSubscribeControl : Component
{
    public Button btnClaim;
    public Node checkBoxClaim;
    public Countdown lblTime;
    public Label lblDetail;

    protected override void OnCreated() => Watch(Days.GetInstance().Begun, Show);

    void Show()
    {
        var vip = VipMembership.GetInstance();
        btnClaim.IsInteractable = vip.AreGemsWaiting;
        checkBoxClaim.IsOn = !vip.AreGemsWaiting;
        // The countdown shows only for a VIP who has already fetched the gems; it runs to the next
        // midnight of the game's Clock.
        lblTime.Node.IsOn = VipMembership.IsVip && !vip.AreGemsWaiting;
        lblTime.To(Clock.Now.Date.AddDays(1), seconds => Texts.Format("vip_next_gems", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));
        var price = IAPMoneyController.Instance().GetTarrifWithID(VipMembership.MonthPack)?.PriceText ?? "";
        // A VIP without an end date gets the same general text as somebody who is no VIP, since
        // there is no time left to tell.
        lblDetail.Text = VipMembership.IsVip && VipMembership.End is { } end
            ? $"{Texts.Format("sub_time", price)}\n"
                + $"{Texts.Format("pack_ends", OstrelHelper.ForMatTimeCounterPVPSeason((int)(end - Clock.Now).TotalSeconds))}"
            : Texts.Get("pack_5000_des");
    }

    public void ClaimGem()
    {
        // A refused claim leaves the page open and announces nothing.
        if (!VipMembership.GetInstance().ClaimGems()) return;
        Show();
        this.CloseOwnPopup();
        Main.ShowPopupAddMoney(0, VipMembership.DailyGems, 0, 0, 0, "");
    }
}
