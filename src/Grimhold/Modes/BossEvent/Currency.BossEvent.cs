/*
 * Defines the boss event's two currencies by how a balance is read and how an amount is taken.
 * Tickets go through BossTickets.Take, which may restart the refill clock; points are subtracted
 * directly.
 */
namespace Grimhold;

public sealed partial class Currency
{
    public static readonly Currency BossTickets = new("ui/icon_boss_ticket", () => BossTicketDBAssetData.GetBossTicket(),
        (amount, _) => Grimhold.BossTickets.Take((int)amount), "alert_no_ticket");

    public static readonly Currency BossPoints = new("ui/icon_boss_point", BossPointDBAssetData.GetBossPoint,
        (amount, _) => BossPointDBAssetData.SetBossPoint(BossPointDBAssetData.GetBossPoint() - amount),
        "alert_no_boss_point", isWhole: false);
}
