/*
 * Adds five tickets at a day reset to whoever holds at most four, so four become nine.
 */
namespace Grimhold;

sealed class BossTicketsReset : DayReset
{
    const int Few = 4, Fresh = 5;

    public override void Run(bool isFirst)
    {
        if (BossTicketDBAssetData.GetBossTicket() <= Few) BossTickets.Add(Fresh);
    }
}
