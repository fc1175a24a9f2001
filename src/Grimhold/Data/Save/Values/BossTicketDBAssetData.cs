namespace Grimhold;

/// <summary>Boss tickets held.</summary>
public static class BossTicketDBAssetData
{
    const string Key = "boss.ticket";

    public static int GetBossTicket() => Property.GetInt(Key, GameConstant.startBossTicket, keep: true);

    public static void SetBossTicket(int numbTicket)
    {
        Property.SetInt(Key, Math.Max(0, numbTicket));
        Wallet.Changed.RaiseLater();
    }
}
