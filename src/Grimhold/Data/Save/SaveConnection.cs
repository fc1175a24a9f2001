using SQLite;
using SQLitePCL;

namespace Grimhold;

/// <summary>
/// The one connection to the save's file, and all writing to it.
/// The first write of a frame begins a transaction; before the frame is drawn, the queue runs and the transaction is
/// committed. So what a player sees as done is in the file, reward and cost together, and a killed program loses nothing.
/// (After a power cut the file is sound, but its last moments can be missing: no frame waits for the disk.)
/// What can't be written, because the disk is full or the file is out of reach, is kept and written later.
/// </summary>
public sealed class SaveConnection
{
    readonly SQLiteConnection db;
    readonly Dictionary<Type, IDisposable> updates = [];
    readonly PropertyStatements properties;
    readonly sqlite3_stmt begin, commit, savepoint, release;
    readonly SaveCopies copies;
    readonly string path;
    readonly List<Action> queue = [];
    readonly List<Action> changes = []; // of the open transaction, in case it has to be made again
    readonly List<Action> whenKept = [];
    int begun;
    double nextTry;
    internal bool sceneChanged;

    internal SaveConnection(SQLiteConnection db, string path)
    {
        this.db = db;
        this.path = path;
        properties = new(db);
        copies = new(path, db.Handle);
        begin = SQLite3.Prepare2(db.Handle, "begin immediate");
        commit = SQLite3.Prepare2(db.Handle, "commit");
        savepoint = SQLite3.Prepare2(db.Handle, "savepoint step");
        release = SQLite3.Prepare2(db.Handle, "release step");
    }

    /// <summary>True while changes wait because the file can't be written.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>
    /// True once nothing more may be written, nor a copy be made: memory holds what the save must not get. It ends with the next owner, who
    /// reads everything anew.
    /// </summary>
    public bool IsStopped { get; internal set; }

    /// <summary>
    /// How many rows were ever written through this connection. Who shows what the save holds looks again when it has changed.
    /// </summary>
    internal int Changes => raw.sqlite3_total_changes(db.Handle);

    /// <summary>Called with the name of each table that is written to; with none where it can't be told.</summary>
    public Action<string?>? Written { get; set; }

    // ---------------------------------------------------------------- reading

    /// <summary>All rows of a table, in stored order.</summary>
    public List<T> Table<T>() where T : class, new() => db.Query<T>($"select * from \"{typeof(T).Name}\"");

    /// <inheritdoc cref="Table{T}"/>
    public List<object> Rows(Type row) => db.Query(db.GetMapping(row), $"select * from \"{row.Name}\"");

    public bool HasRow(Type row, object key) => db.Find(key, db.GetMapping(row)) is not null;

    /// <summary>The first row, none in an empty table.</summary>
    public T? First<T>() where T : class, new() => db.Query<T>($"select * from \"{typeof(T).Name}\" limit 1").FirstOrDefault();

    /// <summary>The row with this key; none if there is no such one.</summary>
    public T? Find<T>(object key) where T : class, new() => db.Find<T>(key);

    /// <summary>Tells whether there is a table with all columns of a row class.</summary>
    public bool HasTable(Type row) =>
        !db.GetMapping(row).Columns.Select(column => column.Name).Except(db.GetTableInfo(row.Name).Select(column => column.Name)).Any();

    public List<T> Query<T>(string sql, params object[] values) where T : class, new() => db.Query<T>(sql, values);

    /// <summary>The single value that a query answers.</summary>
    public T Scalar<T>(string sql, params object[] values) => db.ExecuteScalar<T>(sql, values);

    /// <summary>A value of the key-value table, none if the key was never written.</summary>
    public string? Property(string key) => properties.Read(key);

    // ---------------------------------------------------------------- writing

    /// <summary>Adds a row to its table. A key that the database gives is written back into the row.</summary>
    public void Insert<T>(T row) where T : class => Change(typeof(T).Name, () => db.Insert(row, typeof(T)));

    public void InsertOrReplace<T>(T row) where T : class => Change(typeof(T).Name, () => db.InsertOrReplace(row, typeof(T)));

    /// <summary>Writes all columns of the row with the same key; false if there is none.</summary>
    public bool Update<T>(T row) where T : class
    {
        if (!updates.TryGetValue(typeof(T), out var known)) updates[typeof(T)] = known = new RowUpdate<T>(db);
        var update = (RowUpdate<T>)known;
        bool found = true;
        Change(typeof(T).Name, () => found = update.Run(row));
        return found;
    }

    /// <summary>Writes single columns of the row with this key. Nothing is written if the class lacks one of them.</summary>
    public void Update<T>(object key, IReadOnlyDictionary<string, object> columns) where T : class
    {
        if (columns.Count == 0) return;
        var table = db.GetMapping<T>();
        var sets = columns.Keys.Select(name => table.FindColumn(name) is { } column ? $"\"{column.Name}\" = ?"
            : throw new ArgumentException($"{table.TableName} has no column {name}"));
        var sql = $"update \"{table.TableName}\" set {string.Join(", ", sets)} where \"{table.PK.Name}\" = ?";
        object[] values = [.. columns.Values, key];
        Change(table.TableName, () => db.Execute(sql, values));
    }

    /// <summary>Updates the row with the same key, or inserts it.</summary>
    public void Save<T>(T row) where T : class
    {
        if (!Update(row)) Insert(row);
    }

    public void Delete<T>(T row) where T : class => Change(typeof(T).Name, () => db.Delete(row));
    public void DeleteAll<T>() where T : class => Change(typeof(T).Name, () => db.DeleteAll<T>());
    public void Execute(string sql, params object[] values) => Change(null, () => db.Execute(sql, values));
    public void SetProperty(string key, string value) => Change(nameof(GamePropertyDB), () => properties.Write(key, value));

    /// <summary>Replaces all rows of a table by these, with their own keys; of two with one key the later counts.</summary>
    public void ReplaceRows(Type row, IReadOnlyList<object> rows) => Change(row.Name, () =>
    {
        db.DeleteAll(db.GetMapping(row));
        foreach (var one in rows) db.InsertOrReplace(one, row);
    });

    /// <summary>Makes the table of a row class, or adds the columns that it lacks.</summary>
    public void CreateTable(Type row) => Change(row.Name, () => SaveDeclarations.Create(db, row));

    /// <inheritdoc cref="SaveDeclarations.Seal"/>
    public void SealTables()
    {
        if (!SaveDeclarations.AreSealed(db)) Change(null, () => SaveDeclarations.Seal(db));
    }

    /// <summary>Runs an action before the frame is drawn. What it adds runs in the same pass.</summary>
    public void Later(Action action)
    {
        if (!IsStopped) queue.Add(action);
    }

    /// <summary>Runs an action, of whose writes all count or, if it fails, none.</summary>
    public void RunInTransaction(Action action)
    {
        if (Begin()) savepoint.Run(db.Handle);
        var (transaction, before) = (begun, changes.Count);
        try { action(); }
        catch
        {
            changes.RemoveRange(before, changes.Count - before);
            // If an error of the file took the transaction back, the savepoint went with it: the rest is made again without the action.
            if (IsOpen) db.Execute(begun == transaction ? "rollback to step" : "rollback");
            throw;
        }
        finally
        {
            if (IsOpen && begun == transaction) release.Run(db.Handle);
        }
    }

    /// <summary>
    /// Runs an action, of whose writes and queued ones all count or none. If it fails, memory is ahead of the save, and nothing more is
    /// written: whoever calls this must then send the player to the boot scene.
    /// </summary>
    public void RunWhole(Action action)
    {
        RunQueue(); // what others have queued stays, whatever comes of this
        try
        {
            RunInTransaction(() =>
            {
                action();
                for (int i = 0; i < queue.Count; i++) queue[i]();
            });
        }
        catch
        {
            IsStopped = true;
            throw;
        }
        finally { queue.Clear(); }
    }

    /// <summary>Runs an action once all that is written by now is on the disk, where not even a power cut can take it back.</summary>
    public void WhenKept(Action action) => whenKept.Add(action);

    /// <summary>Runs an action and takes back all that it has written or queued, of which nobody hears.</summary>
    internal void TakeBack(Action action)
    {
        var queued = queue.Count;
        var written = Written;
        var isDone = false;
        Written = null;
        try
        {
            RunInTransaction(() =>
            {
                action();
                isDone = true;
                throw new OperationCanceledException();
            });
        }
        catch (OperationCanceledException) when (isDone) { }
        finally
        {
            queue.RemoveRange(queued, queue.Count - queued);
            Written = written;
        }
    }

    // ---------------------------------------------------------------- the frame's transaction

    bool IsOpen => raw.sqlite3_get_autocommit(db.Handle) == 0;

    void Change(string? table, Action change)
    {
        if (IsStopped) return;
        Written?.Invoke(table);
        if (Begin())
            try { change(); }
            catch (SQLiteException e) when (IsOfTheFile(e)) { Fail(e); }
        changes.Add(change);
    }

    /// <summary>Opens the transaction unless it is open. If an error took the last one back, its changes are made again.</summary>
    bool Begin()
    {
        if (IsOpen) return true;
        try
        {
            begin.Run(db.Handle);
            begun++;
            foreach (var change in changes)
                try { change(); }
                catch (SQLiteException e) when (!IsOfTheFile(e)) { Log.Error("a kept change", e); }
            return true;
        }
        catch (SQLiteException e)
        {
            Fail(e);
            return false;
        }
    }

    /// <summary>Writes everything that is queued and commits, before the frame is drawn.</summary>
    internal void EndFrame()
    {
        RunQueue();
        if (!IsFailing || GameTime.Real >= nextTry) Commit();
        if (whenKept.Count > 0) TellKept();
        if (sceneChanged && !IsOpen) Checkpoint();
        sceneChanged = false;
        if (!IsFailing && !IsStopped) copies.CopyIfDue();
    }

    void RunQueue()
    {
        for (int i = 0; i < queue.Count; i++)
            try { RunInTransaction(queue[i]); }
            catch (Exception e) { Log.Error("saving", e); }
        queue.Clear();
    }

    void TellKept()
    {
        if (IsOpen || changes.Count > 0 || GameTime.Real < nextTry) return;
        try
        {
            if (db.ExecuteScalar<int>("pragma wal_checkpoint(full)") != 0) return;
            SaveLog.Mark(db);
        }
        catch (SQLiteException e) when (IsOfTheFile(e))
        {
            nextTry = GameTime.Real + 1;
            return;
        }
        foreach (var action in whenKept)
            try { action(); }
            catch (Exception e) { Log.Error("after saving", e); }
        whenKept.Clear();
    }

    internal void Commit()
    {
        if (changes.Count > 0 ? !Begin() : !IsOpen) return;
        try
        {
            commit.Run(db.Handle);
            changes.Clear();
            if (IsFailing) Log.Line("the save is written again");
            IsFailing = false;
        }
        catch (SQLiteException e)
        {
            Fail(e);
            Begin(); // who reads meanwhile finds the changes
        }
    }

    void Fail(SQLiteException e)
    {
        if (!IsFailing) Log.Warn($"the save can't be written ({e.Result}: {e.Message}); its changes are kept and tried again");
        IsFailing = true;
        nextTry = GameTime.Real + 1;
        if (IsOpen) db.Execute("rollback"); // some errors take back one statement, others all: make it all
    }

    static bool IsOfTheFile(SQLiteException e) => e.Result is SQLite3.Result.Full or SQLite3.Result.IOError or SQLite3.Result.Busy
        or SQLite3.Result.Locked or SQLite3.Result.CannotOpen or SQLite3.Result.ReadOnly or SQLite3.Result.Corrupt or SQLite3.Result.NoMem;

    /// <summary>Takes the log over into the file. That waits for the disk, so it belongs behind the cover of a scene change.</summary>
    void Checkpoint()
    {
        if (new FileInfo(path + "-wal") is not { Exists: true, Length: > 1 << 18 }) return;
        try
        {
            db.ExecuteScalar<int>("pragma wal_checkpoint(truncate)");
            SaveLog.Mark(db); // the first write after it waits, too: better now than in play
        }
        catch (SQLiteException e) when (IsOfTheFile(e)) { Log.Line($"the save's log stays as it is: {e.Message}"); }
    }

    internal void Close(bool atExit)
    {
        EndFrame();
        if (changes.Count > 0) Commit();
        if (atExit && !IsOpen && !IsStopped) copies.CopyAtExit();
        copies.Close();
        foreach (var update in updates.Values) update.Dispose();
        properties.Dispose();
        foreach (var statement in new[] { begin, commit, savepoint, release }) raw.sqlite3_finalize(statement);
        db.Close();
    }
}
