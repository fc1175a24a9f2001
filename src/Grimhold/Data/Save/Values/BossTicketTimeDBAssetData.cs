namespace Grimhold;

/// <summary>When boss tickets were last refilled.</summary>
public static class BossTicketTimeDBAssetData
{
    const string Key = "boss.ticketTime";

    public static string GetBossTicketTimeCounter() => Property.GetText(Key, Clock.Write(Clock.Now), keep: true);
    public static void SetBossTicketTimeCounter(string ticketTime) => Property.SetText(Key, ticketTime);
}
