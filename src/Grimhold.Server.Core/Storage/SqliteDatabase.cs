using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Grimhold.Server;

/// <summary>
/// An SQLite database in one file. Writers queue for one connection: left to SQLite's own locks, they get less than half as far.
/// </summary>
public sealed class SqliteDatabase : Database
{
    /// <summary>
    /// The settings of the connection. Up to 40 MB of log: all writers wait while it is carried into the file. The cache is small on
    /// purpose, for SQLite walks through all of it after each commit that has split a page; the file is mapped instead.
    /// </summary>
    const string Pragmas = """
        pragma journal_mode = wal;
        pragma synchronous = normal;
        pragma wal_autocheckpoint = 10000;
        pragma cache_size = -4000;
        pragma mmap_size = 2000000000
        """;

    /// <summary>
    /// The settings of the only connection to a file. SQLite then maps nothing of it into memory: on a full disk, or one that goes, the
    /// system ends a program that touches such a page.
    /// </summary>
    const string LonePragmas = """
        pragma locking_mode = exclusive;
        pragma journal_mode = wal;
        pragma synchronous = normal
        """;

    readonly SemaphoreSlim turn = new(1);
    readonly ConcurrentQueue<Func<Task>> waiting = new();
    readonly SqliteWriter writer;
    readonly bool isAlone;

    static SqliteDatabase() => SQLitePCL.raw.SetProvider(new SQLitePCL.SQLite3Provider_e_sqlite3());

    SqliteDatabase(string connection, bool isAlone) : base(SqliteFactory.Instance.CreateDataSource(connection))
    {
        writer = new(connection);
        this.isAlone = isAlone;
    }

    /// <param name="isAlone">
    /// Whether one player is served, whose program must outlive the disk: readers then take turns with writers, and no other program can
    /// look into the file.
    /// </param>
    /// <param name="warn">Told what the operator should know.</param>
    public static async Task<Database> Open(string file, bool isAlone = false, Action<string>? warn = null)
    {
        if (IsOdd(file)) throw new IOException($"{file} can't be used: it is no ordinary file");
        if (!File.Exists(file)) MakeEmpty(file);
        if (!isAlone) LogIndex.KeepInPlace(file, warn ?? (_ => { }));
        var database = await new SqliteDatabase(new SqliteConnectionStringBuilder { DataSource = file }.ToString(), isAlone).Prepare();
        MakePrivate(file); // not before SQLite has taken it: a wrong path may lead to what others read
        return database;
    }

    const UnixFileMode Private = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    static void MakeEmpty(string file)
    {
        if (OperatingSystem.IsWindows()) return;
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = Private };
        try { new FileStream(file, options).Dispose(); }
        catch (UnauthorizedAccessException) { } // whether it can be used, SQLite will say
    }

    /// <summary>
    /// Keeps other users from the file, for it holds whole saves. SQLite gives the files beside it the same rights. On Windows the folder's
    /// count. Nothing may open the file here: closing it again would take away SQLite's locks, and the next program that looks into the
    /// database would delete the log in which the server goes on writing.
    /// </summary>
    static void MakePrivate(string file)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            foreach (var part in new[] { file, file + "-wal", file + "-shm" }.Where(File.Exists)) File.SetUnixFileMode(part, Private);
        }
        catch (UnauthorizedAccessException) { } // somebody else's, who decides about it
    }

    /// <summary>Whether there is a device, a pipe or the like, in which SQLite would keep nothing. Only Linux is asked.</summary>
    static bool IsOdd(string file)
    {
        const int fromHere = -100, itsType = 1, modeAt = 28, ordinary = 8;
        var found = new byte[256];
        return OperatingSystem.IsLinux() && Look(fromHere, file, 0, itsType, found) == 0
            && BitConverter.ToUInt16(found, modeAt) >> 12 != ordinary;
    }

    [DllImport("libc", EntryPoint = "statx")]
    static extern int Look(int from, string path, int flags, uint what, byte[] found);

    /// <summary>Whether an error tells that the file is at fault, and not the disk or another program.</summary>
    public static bool IsDamage(Exception error) =>
        error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB };

    /// <summary>Whether an error tells that the disk is full or away, or that another program has the file.</summary>
    public static bool MayPass(Exception error) => error is IOException || error is SqliteException { SqliteErrorCode: var code }
        && code is SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_CANTOPEN or SQLitePCL.raw.SQLITE_FULL
            or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_BUSY;

    internal override string Counter => "integer primary key autoincrement";

    internal override Task<T> Read<T>(Func<Sql, Task<T>> work) => isAlone ? WriteOnce(work) : base.Read(work);

    internal override Task<T> Write<T>(Func<Sql, Task<T>> work) => InTurn(async () =>
    {
        using var transaction = OpenWriter().BeginTransaction();
        var result = await work(new(writer.For, transaction));
        transaction.Commit();
        return result;
    });

    /// <summary>
    /// Does work with one write at its end without a transaction, which spares the begin and the commit: they
    /// would be compiled anew each time.
    /// </summary>
    internal override Task<T> WriteOnce<T>(Func<Sql, Task<T>> work) => InTurn(() => work(new(OpenWriter().For, null)));

    async Task<T> InTurn<T>(Func<Task<T>> work)
    {
        if (!turn.Wait(0)) return await Queue(work);
        try { return await work(); }
        finally { EndTurn(); }
    }

    Task<T> Queue<T>(Func<Task<T>> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Enqueue(async () =>
        {
            try { done.SetResult(await work()); }
            catch (Exception e) { done.SetException(e); }
        });
        ServeWaiting();
        return done.Task;
    }

    void EndTurn()
    {
        turn.Release();
        ServeWaiting();
    }

    /// <summary>
    /// Does the work of all writers that wait, in one turn, on one thread: the connection would lie idle while
    /// each writer's own thread wakes up.
    /// </summary>
    void ServeWaiting()
    {
        if (waiting.IsEmpty || !turn.Wait(0)) return;
        _ = Task.Run(async () =>
        {
            while (waiting.TryDequeue(out var next)) await next();
            EndTurn();
        });
    }

    SqliteWriter OpenWriter()
    {
        if (writer.State == System.Data.ConnectionState.Open) return writer;
        writer.Open();
        var pragmas = isAlone ? LonePragmas : Pragmas;
        writer.For(pragmas).Execute(pragmas);
        return writer;
    }

    public override void Leave()
    {
        LogIndex.KeepOnClose(writer);
        Dispose();
    }

    public override void Dispose()
    {
        writer.Dispose();
        SqliteConnection.ClearPool(writer); // else the file stays open
        base.Dispose();
    }
}
