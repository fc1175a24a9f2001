/*
 * The first read stores the current time when none is saved, so later reads return that same
 * starting moment.
 */
namespace Grimhold;

/// <summary>Remembers when boss tickets were last refilled.</summary>
public static class BossTicketTimeDBAssetData
{
    static readonly Stored<string> refilled = Stored.Moment("boss.ticketTime");

    public static string GetBossTicketTimeCounter() => refilled.Value;
    public static void SetBossTicketTimeCounter(string ticketTime) => refilled.Value = ticketTime;
}
