using System.Text;

namespace Grimhold.Server;

/// <summary>
/// Keeps the copy of a player's save, table by table; each comes back as it was sent. What a game sends between its marks is a draft,
/// which replaces the copy when it is whole: so the copy is always one save, whenever a game is closed and however many machines an
/// account has. A game that sends no marks writes into the copy itself.
/// </summary>
static class CloudCopies
{
    const int LongestName = 40, MostTables = 64, MostBytes = 8 << 20;

    public static async Task<object> Store(Visit visit)
    {
        var (name, text) = (TableOf(visit.Form), visit.Form["keyData"]);
        var data = Encoding.UTF8.GetBytes(text);
        var mark = name == CopyMark.Table ? CopyMark.Read(text) : null;
        if (mark is { IsWhole: false }) await Begin(visit, mark);
        else if (mark is not null) await Publish(visit, mark, data);
        else if (visit.Session.Upload is not null) await Draft(visit, name, data);
        else await Write(visit, name, data, name == Progress.Table ? Progress.Read(text) : null);
        return Servlet.Done;
    }

    public static async Task<object> Fetch(Visit visit)
    {
        var data = await Find(visit, "save", TableOf(visit.Form));
        Refusal.Unless(data is not null, Status.NothingThere);
        return new { status = 0, keyData = data };
    }

    // ---------------------------------------------------------------- an upload between marks

    /// <summary>Begins an upload. The latest to begin has the draft; an earlier one is refused with its next table.</summary>
    static async Task Begin(Visit visit, CopyMark mark)
    {
        int own = await visit.Sql.Run("update account set upload = @Copy where id = @Account", new { mark.Copy, visit.Account });
        Refusal.Unless(own > 0, Status.NoSession); // it was deleted just now
        await visit.Sql.Run("delete from draft where account = @Account", new { visit.Account });
        await Sessions.Note(visit.Sql, visit.Form["userId"], mark.Copy);
    }

    static async Task Draft(Visit visit, string name, byte[] data)
    {
        // First, for it locks the account: uploads side by side would each find room.
        int own = await visit.Sql.Run("update account set upload = upload where id = @Account and upload = @Upload",
            new { visit.Account, visit.Session.Upload });
        // A game that knows marks gives up then. An older one that was installed in its place logs in, and goes on without them.
        Refusal.Unless(own > 0, Status.NoSession);
        await Put(visit, "draft", name, data);
    }

    /// <summary>
    /// Puts a whole draft in the place of the copy. Refused if that is no longer the one that the sender knew: his player has to
    /// be asked which save shall stand.
    /// </summary>
    static async Task Publish(Visit visit, CopyMark mark, byte[] data)
    {
        int own = await visit.Sql.Run("update account set upload = null, synced = @now where id = @Account and upload = @Copy",
            new { now = visit.Now.Ticks, visit.Account, mark.Copy });
        string last = CopyMark.Read(await Find(visit, "save", CopyMark.Table) ?? "")?.Copy ?? "";
        Refusal.Unless(own > 0 && mark.Copy == visit.Session.Upload && mark.Before == last, Status.NothingThere);

        if (await Find(visit, "draft", Progress.Table) is { } player && Progress.Read(player) is { } progress)
            await visit.Sql.Run("update account set stage = @Stage, hero = @Hero where id = @Account",
                new { progress.Stage, progress.Hero, visit.Account });
        await visit.Sql.Run("""
            insert into save (account, name, data) select account, name, data from draft where account = @Account
            on conflict (account, name) do update set data = excluded.data
            """, new { visit.Account });
        await visit.Sql.Run("delete from draft where account = @Account", new { visit.Account });
        await Put(visit, "save", CopyMark.Table, data);
    }

    // ---------------------------------------------------------------- without marks

    static async Task Write(Visit visit, string name, byte[] data, Progress? progress)
    {
        int own = await visit.Sql.Run("""
            update account set synced = @now, stage = coalesce(@stage, stage), hero = coalesce(@hero, hero) where id = @Account
            """, new { visit.Account, now = visit.Now.Ticks, stage = progress?.Stage, hero = progress?.Hero });
        Refusal.Unless(own > 0, Status.NoSession);
        bool wasMarked = await Put(visit, "save", name, data);
        // The copy is no longer the one that was marked.
        if (wasMarked)
            await visit.Sql.Run("delete from save where account = @Account and name = @Table", new { visit.Account, CopyMark.Table });
    }

    /// <summary>Stores a table, and refuses what has no room. Tells whether there is a mark beside it.</summary>
    static async Task<bool> Put(Visit visit, string into, string name, byte[] data)
    {
        var (tables, bytes, marks) = await visit.Sql.One<(long, long, long)>($"""
            select count(*), coalesce(sum(length(data)), 0), count(case when name = '{CopyMark.Table}' then 1 end)
            from {into} where account = @Account and name <> @name
            """, new { visit.Account, name });
        Refusal.Unless(tables < MostTables && bytes + data.Length <= MostBytes);
        await visit.Sql.Run($"""
            insert into {into} (account, name, data) values (@Account, @name, @data)
            on conflict (account, name) do update set data = excluded.data
            """, new { visit.Account, name, data });
        return marks > 0;
    }

    static async Task<string?> Find(Visit visit, string from, string name)
    {
        var data = await visit.Sql.One<byte[]>(
            $"select data from {from} where account = @Account and name = @name", new { visit.Account, name });
        return data is null ? null : Encoding.UTF8.GetString(data);
    }

    static string TableOf(Form form)
    {
        string name = form["keyName"];
        Refusal.Unless(name.Length is > 0 and <= LongestName && name.All(char.IsAsciiLetterOrDigit));
        return name;
    }
}
