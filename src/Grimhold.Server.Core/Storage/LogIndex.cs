using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using SQLitePCL;

namespace Grimhold.Server;

/// <summary>
/// Keeps a full disk from ending the program. SQLite maps the index of its log into memory. On btrfs each change to a file wants new room,
/// and where there is none the system ends whoever writes to such a page; unless the file is written in place.
/// </summary>
static class LogIndex
{
    /// <summary>
    /// Has the index written in place from now on. Only an empty file can be made so, and it may be emptied only while nobody uses the
    /// database: if another program does, all stays as it is.
    /// </summary>
    public static void KeepInPlace(string database, Action<string> warn)
    {
        if (!OperatingSystem.IsLinux()) return;
        using var alone = Open(database);
        string index = raw.sqlite3_db_filename(alone.Handle, "main").utf8_to_string() + "-shm"; // where links lead
        if (new DriveInfo(Path.GetDirectoryName(index)!).DriveFormat != "btrfs") return;
        if (!File.Exists(index)) Make(database);
        if (!Does(alone, "pragma locking_mode = exclusive; begin exclusive")) return;
        try
        {
            using var file = File.OpenHandle(index, access: FileAccess.ReadWrite, share: FileShare.ReadWrite);
            RandomAccess.SetLength(file, 0);
            const long Plain = 0, InPlace = 0x800000;
            bool isDone = SetFlags(file, Plain) && SetFlags(file, InPlace); // a folder can have its files compressed, which rules this out
            if (!isDone) throw new IOException(Marshal.GetLastPInvokeErrorMessage());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            warn($"a full disk may end this program, for {index} can't be kept in place: {e.Message}");
        }
    }

    /// <summary>Has SQLite make the file, for it knows whose that has to be.</summary>
    static void Make(string database)
    {
        using var maker = Open(database);
        Does(maker, "pragma journal_mode = wal; select count(*) from sqlite_schema");
    }

    /// <summary>Lets the log stay as it is when this connection closes.</summary>
    public static void KeepOnClose(SqliteConnection connection)
    {
        const int NoCheckpointOnClose = 1006;
        if (connection.Handle is { } open) raw.sqlite3_db_config(open, NoCheckpointOnClose, 1, out _);
    }

    static SqliteConnection Open(string database)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = database, Pooling = false }.ToString());
        connection.Open();
        KeepOnClose(connection);
        return connection;
    }

    /// <summary>Runs a statement without waiting for other programs.</summary>
    static bool Does(SqliteConnection connection, string statement) => raw.sqlite3_exec(connection.Handle, statement) == raw.SQLITE_OK;

    static bool SetFlags(SafeFileHandle file, long flags)
    {
        const nuint SetFlags = 0x40086602;
        return Control(file, SetFlags, flags) == 0;
    }

    [DllImport("libc", EntryPoint = "ioctl", SetLastError = true)]
    static extern int Control(SafeFileHandle file, nuint what, in long value);
}
