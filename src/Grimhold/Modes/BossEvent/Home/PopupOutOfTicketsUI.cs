namespace Grimhold;

/// <summary>The popup that sells a ticket for gems or for an ad, or ten from the store. With it the player goes on to the fight.</summary>
public sealed class PopupOutOfTicketsUI : Component
{
    public PriceUI btnGems;
    public PackView pack;

    Action? got;

    public void Show(Action got)
    {
        this.got = got;
        btnGems.Show(BossTickets.OfOne);
        pack.Show(BossTicketPack.Id);
    }

    /// <summary>Sells a ticket; none if time or a new day has brought some since the popup opened.</summary>
    public void BuyTicketBuyCash()
    {
        if (Wallet.CanPay(BossTickets.OfFight)) GoOn();
        else if (Wallet.TryPay(BossTickets.OfOne, CurrencySpendSource.BossTicket)) AddTicket();
    }

    public void BuyTicketAds() => MaxMediationHelper.ShowRewaredAd(AdsSource.Boss_Ticket, AddTicket);

    void AddTicket()
    {
        BossTickets.Add(1);
        if (IsActiveAndOn) GoOn();
    }

    public void GoOn()
    {
        this.CloseOwnPopup();
        got?.Invoke();
    }
}
