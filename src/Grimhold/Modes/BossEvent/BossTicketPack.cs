namespace Grimhold;

/// <summary>The store's pack of tickets for the boss event.</summary>
sealed class BossTicketPack : PackRule
{
    const int Tickets = 10;

    public static int Id =>
        Definitions.Get<StorePackData>().listStorePackID.Find(screen => screen.name == nameof(BossTabUI))!.listPack[0].packID;

    public override bool Covers(int packID) => packID == Id;

    public override void Grant(Purchase purchase) => BossTickets.Add(Tickets);

    /// <summary>Shows what was bought; who has bought tickets for a fight goes straight on to it.</summary>
    public override bool Show(Purchase purchase)
    {
        if (Scene.Single<PopupOutOfTicketsUI>() is not { IsActiveAndOn: true }) Main.ShowPopupAddBossTicket(Tickets);
        return true;
    }
}
