/*
 * Stores gifts as rows of device, kind and value, and hands them out by deleting them. Leave and
 * LeavePurchase check their input before Store writes it; Collect and CollectPurchase take the
 * rows out when the game asks. Both sides name the device by its public id: the operator gives
 * that id, while a request carries the device id, from which DeviceOf works it out.
 */
using System.Globalization;

namespace Grimhold.Server;

/// <summary>Keeps what the operator leaves for a device: resources, and purchases that never arrived. Each is handed out once.</summary>
public static class Gifts
{
    /// <summary>
    /// Shares the kind column with the resources but is missing from kinds, so ReadAmount refuses
    /// "purchase=5".
    /// </summary>
    const string Purchase = "purchase";
    const long Most = 1_000_000_000_000_000;

    /// <summary>
    /// Collect names the same five by hand: a kind added here alone would be deleted there without
    /// being reported.
    /// </summary>
    static readonly string[] kinds = ["boss", "coin", "gem", "rp", "scrap"];

    /// <summary>
    /// Leaves amounts for a device, written as "gem=5". Throws a FormatException, and leaves nothing, if one of them is none.
    /// </summary>
    public static Task Leave(Database database, string publicId, IReadOnlyList<string> amounts) =>
        amounts.Count == 0 ? throw new FormatException("say what to give: gem=5 boss=2")
            : Store(database, publicId, [.. amounts.Select(ReadAmount)]);

    public static Task LeavePurchase(Database database, string publicId, string product) =>
        Product.IsKnown(product) ? Store(database, publicId, [(Purchase, product)])
            : throw new FormatException($"there is no product \"{product}\"; they are written like grimhold.pack500");

    internal static async Task<object> Collect(Visit visit)
    {
        // Deleting and reading in one statement keeps two requests at once from both getting the
        // same row.
        var waiting = await visit.Sql.All<(string Kind, string Value)>(
            "delete from gift where device = @device and kind <> @Purchase returning kind, value",
            new { device = DeviceOf(visit), Purchase });
        Refusal.Unless(waiting.Count > 0, Status.NothingThere);
        return new { status = 0, boss = Sum("boss"), coin = Sum("coin"), gem = Sum("gem"), rp = Sum("rp"), scrap = Sum("scrap") };

        // Adds up as decimal, for 9,224 gifts of Most exceed a long; the total then stops at the
        // largest long. A kind without rows gives 0.
        long Sum(string kind) =>
            long.CreateSaturating(waiting.Where(gift => gift.Kind == kind)
                .Sum(gift => decimal.Parse(gift.Value, CultureInfo.InvariantCulture)));
    }

    internal static async Task<object> CollectPurchase(Visit visit)
    {
        // Takes one purchase a call, that with the lowest id. With none left, min(id) is null and
        // matches no row, so the request is refused.
        var product = await visit.Sql.One<string>(
            "delete from gift where id = (select min(id) from gift where device = @device and kind = @Purchase) returning value",
            new { device = DeviceOf(visit), Purchase });
        Refusal.Unless(product is not null, Status.AskTheStore);
        return new { status = 0, data = product };
    }

    static string DeviceOf(Visit visit) => PublicId.Of(visit.Form.DeviceId("deviceToken"));

    /// <summary>
    /// NumberStyles.None lets in digits alone, so "gem=+5" and "gem=1=2" fail, as does "gem=0".
    /// </summary>
    static (string Kind, string Value) ReadAmount(string text) =>
        text.Split('=') is [var kind, var digits] && kinds.Contains(kind)
        && long.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out long amount) && amount is > 0 and <= Most
            ? (kind, digits)
            : throw new FormatException($"\"{text}\" is no gift: say one of {string.Join(", ", kinds)} and an amount above 0, as in gem=5");

    static Task<int> Store(Database database, string device, (string Kind, string Value)[] gifts) => !PublicId.IsOne(device)
        ? throw new FormatException("the ID is the 16 digits that the game's settings show")
        : database.Write(sql => sql.Run("insert into gift (device, kind, value) values (@device, @Kind, @Value)",
            gifts.Select(gift => new { device, gift.Kind, gift.Value })));
}
