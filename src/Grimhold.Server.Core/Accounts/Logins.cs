using System.Globalization;

namespace Grimhold.Server;

/// <summary>
/// Lets players log in. No form carries a password, so the device id is one: an account belongs to a token and a device together.
/// </summary>
static class Logins
{
    /// <summary>The name that the game sends when it only renews its session.</summary>
    const string NoName = "Android";

    public static Task<object> Link(Visit visit)
    {
        Refusal.Unless(visit.Form["fbToken"].Length > 0);
        string name = Names.Clean(visit.Form["deviceName"]);
        return Enter(visit, visit.Form["fbToken"], name is "" or NoName ? null : name);
    }

    public static Task<object> OfDevice(Visit visit) => Enter(visit, "", null);

    static byte[] LoginOf(string token, string device) => Digests.Sha256($"{token}\0{device}"); // no field holds a NUL

    static async Task<object> Enter(Visit visit, string token, string? name)
    {
        // A device has an account of its own and, with its id as the token, a linked one: who is barred from one is from both.
        string device = visit.Form.DeviceId("deviceToken");
        byte[] login = LoginOf(token, device), other = LoginOf(token == "" ? device : "", device);
        // Asked first, for even an insert that does nothing uses up a number.
        var (known, barred) = await visit.Sql.One<(long, int)>("""
            select count(case when login = @login then 1 end), coalesce(max(barred), 0) from account where login in (@login, @other)
            """, new { login, other });
        Refusal.Unless(barred == 0, Status.Barred);
        int? made = null;
        if (known == 0)
        {
            visit.AdmitStranger();
            made = await visit.Sql.One<int?>("""
                insert into account (login, name, hero, stage) values (@login, '', 1, 0) on conflict (login) do nothing returning id
                """, new { login });
        }
        if (made is not null) name ??= $"Player {made}";

        // This also locks the row: two logins at once would keep a session too many. A clock that was set back makes nobody absent.
        var account = await visit.Sql.One<(int Id, string Name, int Hero, int Stage, long? Synced)>(
            """
            update account set name = coalesce(@name, name), linked = @linked, seen = case when seen > @now then seen else @now end
            where login = @login and barred = 0
            returning id, name, hero, stage, synced
            """, new { login, name, linked = token.Length > 0 ? 1 : 0, now = visit.Now.Ticks });
        Refusal.Unless(account.Id > 0, Status.NothingThere); // it was deleted or barred just now
        string key = await Sessions.Open(visit.Sql, account.Id);
        return new
        {
            status = 0,
            sessionKey = key,
            userId = $"{account.Id}-{key}",
            avatar = Names.Portrait(account.Hero),
            userNew = made is null ? 0 : 1,
            userName = account.Name,
            stage = account.Stage,
            lastSyn = account.Synced is { } ticks
                ? new DateTime(ticks).ToString("yyyy-MM-dd HH:mm 'UTC'", CultureInfo.InvariantCulture) : "",
        };
    }
}
