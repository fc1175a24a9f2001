using SQLite;

namespace Grimhold;

/// <summary>
/// Keeps the save's file like the copy in memory. It gets each change at once, and commits those of a frame together. What it could
/// not take, because the disk is full or away, comes later: then the whole copy takes the place of all that is there.
/// </summary>
sealed class SaveWriter(SQLiteConnection file, string path) : IDisposable
{
    const double Pause = 1;

    SaveDatabase db = new(file);
    /// <summary>The file that is open. Another one may lie at its path by now.</summary>
    FileId? id = FileId.Of(path);
    /// <summary>All marks that the file has had in this run: a folder that is moved can arrive as it was when that began.</summary>
    readonly List<int> marks = [SaveLog.MarkOf(file)];

    /// <summary>Whether the file lacks changes that the copy in memory has.</summary>
    bool isBehind;
    /// <summary>Whether something has failed since the file was opened. What was open of a stick that was pulled out stays dead.</summary>
    bool hasFailed;
    double nextTry, nextLook;

    /// <summary>True while changes wait because the file can't be written, or lies where no start will look for it.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>Whether that is because another save lies there, with which the next start goes on.</summary>
    public bool IsReplaced { get; private set; }

    public SaveDatabase Database => db;

    public void Run(Action<SaveDatabase> change)
    {
        if (isBehind) return;
        try
        {
            if (!db.IsInTransaction) db.Run("begin immediate");
            change(db);
        }
        catch (SQLiteException e)
        {
            isBehind = hasFailed = true;
            if (!SaveDatabase.IsOfTheFile(e)) Log.Error("the save's file, which refused what the copy in memory took", e);
        }
    }

    /// <summary>Lets the file begin anew with the copy, from which a part of this frame's changes was taken back.</summary>
    public void TakeBack() => isBehind = true;

    /// <param name="isLast">Tries it even if the last try was just now, and waits for the disk.</param>
    public void Commit(SaveDatabase copy, bool isLast = false)
    {
        if (IsFailing && GameTime.Real < nextTry && !isLast) return;
        try
        {
            if (!isBehind && db.IsInTransaction) Run(open => open.Run("commit"));
            if (isBehind) BeginAnew(copy);
            if (isLast || IsFailing || GameTime.Real >= nextLook) Follow(copy);
            if (isLast || IsFailing) CarryOver("full"); // a disk that is gone can seem to take what only the system's memory has
            if (IsFailing) Log.Line("the save is written again");
            IsFailing = false;
        }
        catch (Exception e) when (e is SQLiteException or SaveRefusedException || SafeFile.IsRefusal(e)) { Fail(e); }
    }

    void Fail(Exception e)
    {
        if (!IsFailing) Log.Warn($"the save can't be written ({e.Message}); its changes are kept and tried again");
        IsFailing = true;
        IsReplaced = e is SaveRefusedException;
        nextTry = GameTime.Real + Pause;
    }

    void BeginAnew(SaveDatabase copy)
    {
        if (hasFailed) OpenAnew();
        try
        {
            if (db.IsInTransaction) db.Run("rollback");
            copy.Connection.Execute($"pragma user_version = {SaveLog.MarkOf(db.Connection)}");
            copy.CopyTo(db.Connection);
        }
        catch
        {
            hasFailed = true;
            throw;
        }
        isBehind = false;
    }

    void OpenAnew()
    {
        db.Leave();
        db = new(SaveFile.Reopen(path, marks));
        id = FileId.Of(path);
        marks.Add(SaveLog.MarkOf(db.Connection)); // a new one, if the disk has come back without the save
        CarryOver("truncate"); // else each try would make the log longer by a whole save
        hasFailed = false;
    }

    /// <summary>
    /// Goes over to the file at the path if the open one is no longer there. While its folder is away, the open one gets all changes: the
    /// player can have given that another name.
    /// </summary>
    void Follow(SaveDatabase copy)
    {
        nextLook = GameTime.Real + Pause;
        if (!IsElsewhere) return;
        if (!Directory.Exists(Path.GetDirectoryName(path))) throw SQLiteException.New(SQLite3.Result.CannotOpen, "its folder is away");
        isBehind = hasFailed = true;
        BeginAnew(copy);
    }

    bool IsElsewhere => FileId.Of(path) != id || db.HasMoved;

    /// <summary>Waits until all that is committed is on the disk. False if that can't be done now.</summary>
    public bool Keep() => Checkpoint("full");

    /// <summary>Takes a long log over into the file. That waits for the disk, so it belongs behind the cover of a scene change.</summary>
    public void Shorten()
    {
        if (new FileInfo(path + "-wal") is { Exists: true, Length: > 1 << 18 }) Checkpoint("truncate");
    }

    bool Checkpoint(string how)
    {
        if (isBehind || IsFailing || IsElsewhere) return false;
        try
        {
            if (!CarryOver(how)) return false;
            marks.Add(SaveLog.Mark(db.Connection)); // the first write after it waits, too: better now than in play
            return true;
        }
        catch (SQLiteException e)
        {
            Fail(e);
            return false;
        }
    }

    /// <summary>Carries what the log holds over into the file. False if somebody reads the file just now.</summary>
    bool CarryOver(string how)
    {
        try { return db.Connection.ExecuteScalar<int>($"pragma wal_checkpoint({how})") == 0; }
        catch (SQLiteException)
        {
            isBehind = hasFailed = true;
            throw;
        }
    }

    public void Dispose()
    {
        if (IsFailing) db.Leave();
        else db.Dispose();
    }
}
