using SQLite;

namespace Grimhold;

/// <summary>
/// The save: a copy in memory, which answers all that is read, and the file, which gets whatever changes the copy.
/// The first write of a frame begins a transaction of the file; before the frame is drawn, the queue runs and the transaction is
/// committed. So what a player sees as done is in the file, reward and cost together, and a killed program loses nothing.
/// (After a power cut the file is sound, but its last moments can be missing: no frame waits for the disk.)
/// While the disk is full or away, the game goes on with the copy, and the file gets it as soon as it can.
/// </summary>
public sealed class SaveConnection
{
    readonly SaveWriter file;
    readonly SaveDatabase copy;
    readonly SaveCopies copies;
    readonly List<Action> queue = [];
    readonly List<Action> whenKept = [];
    internal bool sceneChanged;

    internal SaveConnection(SQLiteConnection db, string path)
    {
        file = new(db, path);
        copies = new(path);
        try { copy = file.Database.InMemory(); }
        catch (SQLiteException e)
        {
            file.Dispose();
            throw SaveFile.Unreachable(path, e.Message);
        }
    }

    /// <summary>True while changes wait because the file can't be written.</summary>
    public bool IsFailing => file.IsFailing;

    /// <inheritdoc cref="SaveWriter.IsReplaced"/>
    public bool IsReplaced => file.IsReplaced;

    /// <summary>
    /// True once nothing more may be written, nor a copy be made: memory holds what the save must not get. It ends with the next owner, who
    /// reads everything anew.
    /// </summary>
    public bool IsStopped { get; internal set; }

    /// <summary>
    /// How many rows were ever written through this connection. Who shows what the save holds looks again when it has changed.
    /// </summary>
    internal int Changes => copy.Changes;

    /// <summary>The file alone, for tests.</summary>
    internal SQLiteConnection File => file.Database.Connection;

    /// <summary>Called with the name of each table that is written to; with none where it can't be told.</summary>
    public Action<string?>? Written { get; set; }

    // ---------------------------------------------------------------- reading

    SQLiteConnection Db => copy.Connection;

    /// <summary>All rows of a table, in stored order.</summary>
    public List<T> Table<T>() where T : class, new() => Db.Query<T>($"select * from \"{typeof(T).Name}\"");

    /// <inheritdoc cref="Table{T}"/>
    public List<object> Rows(Type row) => Db.Query(Db.GetMapping(row), $"select * from \"{row.Name}\"");

    public bool HasRow(Type row, object key) => Db.Find(key, Db.GetMapping(row)) is not null;

    /// <summary>The first row, none in an empty table.</summary>
    public T? First<T>() where T : class, new() => Db.Query<T>($"select * from \"{typeof(T).Name}\" limit 1").FirstOrDefault();

    /// <summary>The row with this key; none if there is no such one.</summary>
    public T? Find<T>(object key) where T : class, new() => Db.Find<T>(key);

    /// <summary>Tells whether there is a table with all columns of a row class.</summary>
    public bool HasTable(Type row) =>
        !Db.GetMapping(row).Columns.Select(column => column.Name).Except(Db.GetTableInfo(row.Name).Select(column => column.Name)).Any();

    public List<T> Query<T>(string sql, params object[] values) where T : class, new() => Db.Query<T>(sql, values);

    /// <summary>The single value that a query answers.</summary>
    public T Scalar<T>(string sql, params object[] values) => Db.ExecuteScalar<T>(sql, values);

    /// <summary>A value of the key-value table, none if the key was never written.</summary>
    public string? Property(string key) => copy.Properties.Read(key);

    // ---------------------------------------------------------------- writing

    /// <summary>Makes a change in memory and in the file. What fails in memory is the caller's fault, and changes neither.</summary>
    void Change(string? table, Action<SaveDatabase> change)
    {
        if (IsStopped) return;
        Written?.Invoke(table);
        change(copy);
        file.Run(change);
    }

    /// <summary>Adds a row to its table. A key that the database gives is written back into the row.</summary>
    public void Insert<T>(T row) where T : class => Change(typeof(T).Name, db => db.Connection.Insert(row, typeof(T)));

    public void InsertOrReplace<T>(T row) where T : class =>
        Change(typeof(T).Name, db => db.Connection.InsertOrReplace(row, typeof(T)));

    /// <summary>Writes all columns of the row with the same key, if there is one.</summary>
    public void Update<T>(T row) where T : class => Change(typeof(T).Name, db => db.Update(row));

    /// <summary>Writes single columns of the row with this key. Nothing is written if the class lacks one of them.</summary>
    public void Update<T>(object key, IReadOnlyDictionary<string, object> columns) where T : class
    {
        if (columns.Count == 0) return;
        var table = Db.GetMapping<T>();
        var sets = columns.Keys.Select(name => table.FindColumn(name) is { } column ? $"\"{column.Name}\" = ?"
            : throw new ArgumentException($"{table.TableName} has no column {name}"));
        var sql = $"update \"{table.TableName}\" set {string.Join(", ", sets)} where \"{table.PK.Name}\" = ?";
        object[] values = [.. columns.Values, key];
        Change(table.TableName, db => db.Connection.Execute(sql, values));
    }

    /// <summary>Updates the row with the same key, or inserts it.</summary>
    public void Save<T>(T row) where T : class => Change(typeof(T).Name, db =>
    {
        if (!db.Update(row)) db.Connection.Insert(row, typeof(T));
    });

    public void Delete<T>(T row) where T : class => Change(typeof(T).Name, db => db.Connection.Delete(row));
    public void DeleteAll<T>() where T : class => Change(typeof(T).Name, db => db.Connection.DeleteAll<T>());
    public void Execute(string sql, params object[] values) => Change(null, db => db.Connection.Execute(sql, values));
    public void SetProperty(string key, string value) => Change(nameof(GamePropertyDB), db => db.Properties.Write(key, value));

    /// <summary>Replaces all rows of a table by these, with their own keys; of two with one key the later counts.</summary>
    public void ReplaceRows(Type row, IReadOnlyList<object> rows) => Change(row.Name, db =>
    {
        db.Connection.DeleteAll(db.Connection.GetMapping(row));
        foreach (var one in rows) db.Connection.InsertOrReplace(one, row);
    });

    /// <summary>Makes the table of a row class, or adds the columns that it lacks.</summary>
    public void CreateTable(Type row) => Change(row.Name, db => SaveDeclarations.Create(db.Connection, row));

    /// <inheritdoc cref="SaveDeclarations.Seal"/>
    public void SealTables()
    {
        if (!SaveDeclarations.AreSealed(Db)) Change(null, db => SaveDeclarations.Seal(db.Connection));
    }

    /// <summary>Runs an action before the frame is drawn. What it adds runs in the same pass.</summary>
    public void Later(Action action)
    {
        if (!IsStopped) queue.Add(action);
    }

    /// <summary>Runs an action, of whose writes all count or, if it fails, none.</summary>
    public void RunInTransaction(Action action)
    {
        copy.Run("savepoint step");
        try { action(); }
        catch
        {
            copy.Run("rollback to step");
            file.TakeBack();
            throw;
        }
        finally { copy.Run("release step"); }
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

    // ---------------------------------------------------------------- the end of the frame

    /// <summary>Writes everything that is queued and commits, before the frame is drawn.</summary>
    internal void EndFrame()
    {
        RunQueue();
        Commit();
        if (whenKept.Count > 0 && file.Keep()) TellKept();
        if (sceneChanged) file.Shorten();
        sceneChanged = false;
        if (!IsFailing && !IsStopped) copies.CopyIfDue(copy);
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
        foreach (var action in whenKept)
            try { action(); }
            catch (Exception e) { Log.Error("after saving", e); }
        whenKept.Clear();
    }

    internal void Commit() => file.Commit(copy);

    /// <summary>Writes everything, and waits until the disk has it. What then still can't be written makes the save fail.</summary>
    internal void Finish()
    {
        EndFrame();
        file.Commit(copy, isLast: true);
    }

    internal void Close(bool atExit)
    {
        Finish();
        if (atExit && !IsFailing && !IsStopped) copies.CopyAtExit(copy);
        copies.Close();
        Forget();
    }

    /// <summary>Lets go of the save, whatever is still queued.</summary>
    internal void Forget()
    {
        file.Dispose();
        copy.Dispose();
    }

    /// <summary>Makes a save of its own, which nobody keeps, of what a restart would read.</summary>
    internal SaveConnection ReadAnew()
    {
        Commit();
        return new((IsFailing ? copy : file.Database).InMemory().Connection, "");
    }
}
