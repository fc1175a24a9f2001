using System.Globalization;

namespace Grimhold.Server;

/// <summary>
/// Keeps the sessions of accounts. A form has no field for a session, so "userId" carries it: the account's number, "-", the key.
/// </summary>
static class Sessions
{
    const int Kept = 8;

    /// <summary>Opens a session and gives its key. Its age is a count, not a time: no clock can make the newest the oldest.</summary>
    public static async Task<string> Open(Sql sql, int account)
    {
        string key = Digests.Draw();
        long made = await sql.One<long>("""
            insert into session (hash, account, made)
            select @hash, @account, coalesce(max(made), 0) + 1 from session where account = @account returning made
            """, new { hash = Digests.Sha256(key), account });
        await sql.Run("delete from session where account = @account and made <= @old", new { account, old = made - Kept });
        return key;
    }

    /// <summary>Finds the session of a request; none unless the key is one of that very account.</summary>
    public static async Task<Session?> Find(Sql sql, string? userId)
    {
        if (userId?.Split('-', 2) is not [var number, { Length: 32 } key]) return null;
        var hash = Digests.Sha256(key);
        var (account, upload) = await sql.One<(int, string?)>("select account, upload from session where hash = @hash", new { hash });
        return account > 0 && account.ToString(CultureInfo.InvariantCulture) == number ? new(account, upload) : null;
    }

    /// <summary>Notes which upload a session has begun: what it sends from now on belongs to that.</summary>
    public static Task<int> Note(Sql sql, string userId, string upload) =>
        sql.Run("update session set upload = @upload where hash = @hash", new { upload, hash = Digests.Sha256(userId.Split('-', 2)[1]) });
}
