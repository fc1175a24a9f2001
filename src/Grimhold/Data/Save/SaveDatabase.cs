using System.Runtime.InteropServices;
using SQLite;
using SQLitePCL;

namespace Grimhold;

/// <summary>
/// A database that holds the save: the copy in memory, or the file. What battles write often has statements that stay prepared.
/// </summary>
sealed class SaveDatabase(SQLiteConnection connection) : IDisposable
{
    readonly Dictionary<Type, IDisposable> updates = [];
    readonly Dictionary<string, sqlite3_stmt> commands = [];

    public SQLiteConnection Connection => connection;
    public PropertyStatements Properties { get; } = new(connection);

    public bool IsOpen => connection.Handle is not null;
    public bool IsInTransaction => raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>Tells whether another file, or none, lies where this one was opened. Windows keeps open files where they are.</summary>
    public bool HasMoved
    {
        get
        {
            const int Question = 20;
            return Control(connection.Handle, "main", Question, out int hasMoved) == raw.SQLITE_OK && hasMoved != 0;
        }
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    static extern int Control(sqlite3 db, string name, int what, out int answer);

    /// <summary>How many rows were ever written through this connection.</summary>
    public int Changes => raw.sqlite3_total_changes(connection.Handle);

    /// <summary>Writes all columns of the row with the same key; false if there is none.</summary>
    public bool Update<T>(T row) where T : class
    {
        if (!updates.TryGetValue(typeof(T), out var known)) updates[typeof(T)] = known = new RowUpdate<T>(connection);
        return ((RowUpdate<T>)known).Run(row);
    }

    /// <summary>Runs a command of which there are few, such as "commit".</summary>
    public void Run(string command)
    {
        if (!commands.TryGetValue(command, out var statement))
            commands[command] = statement = SQLite3.Prepare2(connection.Handle, command);
        statement.Run(connection.Handle);
    }

    /// <summary>Makes a copy in memory. Nothing may be written that is not committed.</summary>
    public SaveDatabase InMemory()
    {
        var copy = new SaveDatabase(new(":memory:"));
        CopyTo(copy.Connection);
        return copy;
    }

    /// <summary>Puts all that this database holds in place of what another one has, or leaves that as it is.</summary>
    public void CopyTo(SQLiteConnection other)
    {
        using var backup = raw.sqlite3_backup_init(other.Handle, "main", connection.Handle, "main");
        const int Kind = 0xFF; // the rest of the number says in which call of the system it happened
        var result = backup is { IsInvalid: false } ? (SQLite3.Result)(raw.sqlite3_backup_step(backup, -1) & Kind) : SQLite3.Result.Busy;
        if (result != SQLite3.Result.Done) throw SQLiteException.New(result, "the save can't be copied");
    }

    /// <summary>Tells whether an error comes from the disk or the file, and not from what was asked of it.</summary>
    public static bool IsOfTheFile(SQLiteException e) => e.Result is SQLite3.Result.Full or SQLite3.Result.IOError or SQLite3.Result.Busy
        or SQLite3.Result.Locked or SQLite3.Result.CannotOpen or SQLite3.Result.ReadOnly or SQLite3.Result.Corrupt or SQLite3.Result.NoMem
        or SQLite3.Result.LockErr;

    /// <summary>
    /// Closes a file that may not be the one at its path, and leaves its log. SQLite would end the log and delete what has its name: on a
    /// stick that was put back that is another one, with all that was written last.
    /// </summary>
    public void Leave()
    {
        if (IsOpen) SaveLog.KeepOnClose(connection);
        Dispose();
    }

    public void Dispose()
    {
        if (!IsOpen) return;
        foreach (var update in updates.Values) update.Dispose();
        foreach (var command in commands.Values) raw.sqlite3_finalize(command);
        Properties.Dispose();
        connection.Dispose();
    }
}
