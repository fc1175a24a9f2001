using SQLite;
using SQLitePCL;

namespace Grimhold;

/// <summary>Reads and writes the key-value table. Battles do so every second, hence by statements that stay prepared.</summary>
sealed class PropertyStatements(SQLiteConnection connection) : IDisposable
{
    readonly sqlite3 db = connection.Handle;
    sqlite3_stmt? read, write;

    public string? Read(string key)
    {
        read ??= SQLite3.Prepare2(db, "select pValue from GamePropertyDB where pKey = ?");
        raw.sqlite3_bind_text(read, 1, key);
        try { return read.Step(db) ? SQLite3.ColumnString(read, 0) ?? "" : null; }
        finally { raw.sqlite3_reset(read); }
    }

    public void Write(string key, string value)
    {
        write ??= SQLite3.Prepare2(db, """
            insert into GamePropertyDB (pKey, pValue) values (?, ?) on conflict (pKey) do update set pValue = excluded.pValue
            """);
        raw.sqlite3_bind_text(write, 1, key);
        raw.sqlite3_bind_text(write, 2, value);
        write.Run(db);
    }

    public void Dispose()
    {
        if (read != null) raw.sqlite3_finalize(read);
        if (write != null) raw.sqlite3_finalize(write);
    }
}

static class Statements
{
    /// <summary>Takes the statement one row further. True if there is a row to read; the caller resets the statement.</summary>
    public static bool Step(this sqlite3_stmt statement, sqlite3 db) => (SQLite3.Result)raw.sqlite3_step(statement) switch
    {
        SQLite3.Result.Row => true,
        SQLite3.Result.Done => false,
        var error => throw SQLiteException.New(error, SQLite3.GetErrmsg(db))
    };

    /// <summary>Runs a statement that gives no rows.</summary>
    public static void Run(this sqlite3_stmt statement, sqlite3 db)
    {
        try { statement.Step(db); }
        finally { raw.sqlite3_reset(statement); }
    }
}
