using System.Text;

namespace Grimhold.Server;

/// <summary>The copy of a save, table by table; each comes back as it was sent.</summary>
static class CloudCopies
{
    const int LongestName = 40, MostTables = 64, MostBytes = 8 << 20;

    public static async Task<object> Store(Visit visit)
    {
        var (account, name, text) = (visit.Account, TableOf(visit.Form), visit.Form["keyData"]);
        var data = Encoding.UTF8.GetBytes(text);
        var progress = name == Progress.Table ? Progress.Read(text) : null;

        // First, for it locks the account: uploads side by side would each find room.
        await visit.Sql.Run("update account set synced = @now, stage = coalesce(@stage, stage), hero = coalesce(@hero, hero) where id = @account",
            new { account, now = visit.Now.Ticks, stage = progress?.Stage, hero = progress?.Hero });
        var others = await visit.Sql.One<(long Tables, long Bytes)>(
            "select count(*), coalesce(sum(length(data)), 0) from save where account = @account and name <> @name", new { account, name });
        Refusal.Unless(others.Tables < MostTables && others.Bytes + data.Length <= MostBytes);
        await visit.Sql.Run("insert into save (account, name, data) values (@account, @name, @data) on conflict (account, name) do update set data = excluded.data",
            new { account, name, data });
        return Servlet.Done;
    }

    public static async Task<object> Fetch(Visit visit)
    {
        var data = await visit.Sql.One<byte[]>("select data from save where account = @account and name = @name", new { account = visit.Account, name = TableOf(visit.Form) });
        Refusal.Unless(data is not null, Status.NothingThere);
        return new { status = 0, keyData = Encoding.UTF8.GetString(data) };
    }

    static string TableOf(Form form)
    {
        string name = form["keyName"];
        Refusal.Unless(name.Length is > 0 and <= LongestName && name.All(char.IsAsciiLetterOrDigit));
        return name;
    }
}
