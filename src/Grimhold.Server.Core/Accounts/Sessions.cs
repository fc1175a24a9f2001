using System.Globalization;

namespace Grimhold.Server;

/// <summary>A form has no field for a session, so "userId" carries it: the account's number, "-", the key.</summary>
static class Sessions
{
    const int Kept = 8;

    /// <summary>Gives the key of a new one. Its age is a count, not a time: no clock can make the newest the oldest.</summary>
    public static async Task<string> Open(Sql sql, int account)
    {
        string key = Digests.Draw();
        long made = await sql.One<long>(
            "insert into session (hash, account, made) select @hash, @account, coalesce(max(made), 0) + 1 from session where account = @account returning made",
            new { hash = Digests.Sha256(key), account });
        await sql.Run("delete from session where account = @account and made <= @old", new { account, old = made - Kept });
        return key;
    }

    /// <summary>None unless the key is one of that very account.</summary>
    public static async Task<int?> AccountOf(Sql sql, string? userId)
    {
        if (userId?.Split('-', 2) is not [var number, { Length: 32 } key]) return null;
        int? account = await sql.One<int?>("select account from session where hash = @hash", new { hash = Digests.Sha256(key) });
        return account?.ToString(CultureInfo.InvariantCulture) == number ? account : null;
    }
}
