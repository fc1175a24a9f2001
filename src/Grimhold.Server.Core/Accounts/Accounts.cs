using System.Globalization;

namespace Grimhold.Server;

/// <summary>Does what the operator wants with accounts. He knows them by their numbers, which a linked player's profile shows.</summary>
public static class Accounts
{
    const int Listed = 20, AtOnce = 500;

    static readonly string[] withoutSave = ["session", "score", "fighter"];
    static readonly string[] everything = [.. withoutSave, "save", "draft"];

    /// <summary>Lists accounts as a table to read, those that take most room first.</summary>
    /// <param name="name">What their names hold, in any case; empty for all.</param>
    /// <param name="page">The page from 1 on; empty for the first.</param>
    public static async Task<string> List(Database database, string name, string[] page)
    {
        int number = page switch
        {
            [] => 1,
            [var text] when int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int given) && given > 0 => given,
            _ => throw new FormatException("say a page such as 2; a name of several words stands in quotes"),
        };
        var all = await database.Read(sql => sql.All<(int Id, long Bytes, int Stage, long Seen, int Linked, int Barred, string Name)>(
            """
            select id, coalesce(bytes, 0), stage, seen, linked, barred, name
            from account left join (
                select account, sum(length(data)) as bytes
                from (select account, data from save union all select account, data from draft) as stored
                group by account
            ) as room on room.account = account.id
            order by coalesce(bytes, 0) desc, id
            """));
        // Not in SQL: there only the letters of English have a lower case.
        var pages = all.Where(account => account.Name.Contains(name, StringComparison.OrdinalIgnoreCase)).Chunk(Listed).ToList();
        List<string> lines = [Line("account", "KB", "stage", "last login", "", "name")];
        foreach (var (id, bytes, stage, seen, linked, barred, called) in pages.ElementAtOrDefault(number - 1) ?? [])
        {
            var day = seen == 0 ? "" : $"{new DateTime(seen):yyyy-MM-dd}";
            var state = linked > 0 ? "linked" : "";
            lines.Add(Line(id, bytes / 1024, stage, day, barred > 0 ? "barred" : state, called));
        }
        if (number < pages.Count) lines.Add($"More are on page {number + 1}.");
        return string.Join('\n', lines);

        static string Line(object id, object size, object stage, string seen, string state, string name) =>
            $"{id,10} {size,6} {stage,6} {seen,11} {state,7}  {name}";
    }

    /// <summary>
    /// Deletes an account with all that it holds. Whoever had it can begin a new one, unless it is barred: then it stays, empty.
    /// </summary>
    public static Task Delete(Database database, string number) => Change(database, number, async (sql, id) =>
    {
        await Clear(sql, everything, "id = @id", new { id });
        await sql.Run("update account set upload = null, synced = null where id = @id", new { id });
        await sql.Run("delete from account where id = @id and barred = 0", new { id });
    });

    /// <summary>
    /// Bars an account: nobody gets into it any more, nor into the other one of its device, and it stands on no board. Its save stays.
    /// </summary>
    public static Task Bar(Database database, string number) => Change(database, number, async (sql, id) =>
    {
        await Clear(sql, withoutSave, "id = @id", new { id });
        await sql.Run("update account set barred = 1 where id = @id", new { id });
    });

    public static Task Admit(Database database, string number) =>
        Change(database, number, (sql, id) => sql.Run("update account set barred = 0 where id = @id", new { id }));

    /// <summary>
    /// Deletes the accounts that were never linked, so that only their own device can use them, and that it has not used since. Gives how
    /// many.
    /// </summary>
    public static async Task<int> DeleteUnused(Database database, DateTime since)
    {
        int all = 0, some;
        do all += some = await database.Write(sql => DeleteSomeUnused(sql, since.Ticks)); // a few at a time, for others wait meanwhile
        while (some > 0);
        return all;
    }

    /// <summary>
    /// Gives the moment before which a login is so many days ago; none while the server has not run for so long. Only days on which it ran
    /// count: while it is off nobody can log in, and a clock that is wrong once adds a single day.
    /// </summary>
    public static Task<DateTime?> DaysAgo(Database database, DateTime now, int days) => database.Write<DateTime?>(async sql =>
    {
        await sql.Run("insert into served (day) values (@day) on conflict (day) do nothing", new { day = now.Date.Ticks });
        var (count, first) = await sql.One<(long, long?)>(
            "select count(*), min(day) from (select day from served where day < @now order by day desc limit @limit) as latest",
            new { now = now.Ticks, limit = days + 1L });
        return count > days && first is { } ticks ? new(ticks, DateTimeKind.Utc) : null;
    });

    static async Task<int> DeleteSomeUnused(Sql sql, long since)
    {
        const string Unused = "linked = 0 and barred = 0 and seen < @since";
        int? last = await sql.One<int?>(
            $"select max(id) from (select id from account where {Unused} order by id limit {AtOnce}) as next", new { since });
        if (last is null) return 0;
        await Clear(sql, everything, $"{Unused} and id <= @last", new { since, last });
        return await sql.Run($"delete from account where {Unused} and id <= @last", new { since, last });
    }

    static async Task Clear(Sql sql, string[] tables, string accounts, object values)
    {
        // This locks them, as uploads and logins do first: else each could wait for the other.
        await sql.Run($"update account set barred = barred where {accounts}", values);
        foreach (var table in tables)
            await sql.Run($"delete from {table} where account in (select id from account where {accounts})", values);
    }

    static Task Change(Database database, string number, Func<Sql, int, Task> change) => database.Write(async sql =>
    {
        int id = int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int given) ? given : 0;
        if (await sql.One<int?>("select id from account where id = @id", new { id }) is null)
            throw new FormatException($"there is no account \"{number}\": say its number, as \"accounts\" and the profile show it");
        await change(sql, id);
        return id;
    });
}
