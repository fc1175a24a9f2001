namespace Grimhold;

/// <summary>Keeps the tickets that the player has for the boss event.</summary>
public static class BossTicketDBAssetData
{
    static readonly Stored<int> tickets = Stored.Int("boss.ticket", GameConstant.startBossTicket, keep: true, least: 0);

    public static int GetBossTicket() => tickets.Value;

    public static void SetBossTicket(int numbTicket)
    {
        tickets.Value = numbTicket;
        Wallet.Changed.RaiseLater();
    }
}
