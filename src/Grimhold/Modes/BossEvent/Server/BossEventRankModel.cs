/*
 * Turns a row of the server's answer into a ranked player, and that into a line for the board.
 * Fields that are missing or unreadable get defaults, so one bad row doesn't spoil the list.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>One of a round's leading players. The picture is named as in Avatars.Of.</summary>
public sealed record BossEventRankModel(double damage, int rank, string fbToken, string locale, string userName)
{
    /// <summary>
    /// Damage that is unreadable, negative or not a number becomes 0, and larger values are cut to
    /// MostDamage.
    /// </summary>
    public static BossEventRankModel Read(ServerReply row) => new(
        double.TryParse(row.Text(nameof(damage)), CultureInfo.InvariantCulture, out double dealt) && dealt > 0
            ? Math.Min(dealt, BossEventServerControl.MostDamage) : 0,
        (int)(row.Whole(nameof(rank), 0, BossEventServerModel.LastRank) ?? 0), row.Text(nameof(fbToken)) ?? "",
        row.Text(nameof(locale)) ?? "", row.Name(nameof(userName)));

    /// <summary>
    /// The cast drops the fraction; it can't overflow for a row from Read, since 9e18 fits a long.
    /// </summary>
    public TopUserModel OnBoard() => new(rank, (long)damage, userName, fbToken, locale);
}
