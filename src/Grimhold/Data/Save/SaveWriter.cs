using SQLite;

namespace Grimhold;

/// <summary>
/// Keeps the save's file like the copy in memory. It gets each change at once, and commits those of a frame together. What it could
/// not take, because the disk is full or away, comes later: then the whole copy takes the place of all that is there.
/// </summary>
sealed class SaveWriter(SQLiteConnection file, string path) : IDisposable
{
    SaveDatabase db = new(file);
    int mark = SaveLog.MarkOf(file);
    /// <summary>What has gone wrong since the file was last like the copy.</summary>
    SQLite3.Result? trouble;
    double nextTry;

    /// <summary>True while changes wait because the file can't be written.</summary>
    public bool IsFailing { get; private set; }

    public SaveDatabase Database => db;

    public void Run(Action<SaveDatabase> change)
    {
        if (trouble is not null) return;
        try
        {
            if (!db.IsInTransaction) db.Run("begin immediate");
            change(db);
        }
        catch (SQLiteException e)
        {
            trouble = e.Result;
            if (!SaveDatabase.IsOfTheFile(e)) Log.Error("the save's file, which refused what the copy in memory took", e);
        }
    }

    /// <summary>Lets the file begin anew with the copy, from which a part of this frame's changes was taken back.</summary>
    public void TakeBack() => trouble ??= SQLite3.Result.Abort;

    /// <param name="isLast">Tries it even if the last try was just now.</param>
    public void Commit(SaveDatabase copy, bool isLast = false)
    {
        if (IsFailing && GameTime.Real < nextTry && !isLast) return;
        try
        {
            if (trouble is not null) BeginAnew(copy);
            else if (db.IsInTransaction) db.Run("commit");
            if (IsFailing) Log.Line("the save is written again");
            IsFailing = false;
        }
        catch (SQLiteException e)
        {
            if (!IsFailing) Log.Warn($"the save can't be written ({e.Result}: {e.Message}); its changes are kept and tried again");
            IsFailing = true;
            trouble = e.Result;
            nextTry = GameTime.Real + 1;
        }
    }

    void BeginAnew(SaveDatabase copy)
    {
        if (trouble is SQLite3.Result.IOError) db.Dispose(); // what was open of a stick that was pulled out stays dead
        if (!db.IsOpen) db = new(SaveFile.Reopen(path, mark));
        if (db.IsInTransaction) db.Run("rollback");
        copy.Connection.Execute($"pragma user_version = {SaveLog.MarkOf(db.Connection)}");
        copy.CopyTo(db.Connection);
        trouble = null;
    }

    /// <summary>Waits until all that is committed is on the disk. False if that can't be done now.</summary>
    public bool Keep() => Checkpoint("full");

    /// <summary>Takes a long log over into the file. That waits for the disk, so it belongs behind the cover of a scene change.</summary>
    public void Shorten()
    {
        if (new FileInfo(path + "-wal") is { Exists: true, Length: > 1 << 18 }) Checkpoint("truncate");
    }

    bool Checkpoint(string how)
    {
        if (trouble is not null || GameTime.Real < nextTry) return false;
        try
        {
            if (db.Connection.ExecuteScalar<int>($"pragma wal_checkpoint({how})") != 0) return false;
            mark = SaveLog.Mark(db.Connection); // the first write after it waits, too: better now than in play
            return true;
        }
        catch (SQLiteException e) when (SaveDatabase.IsOfTheFile(e))
        {
            Log.Line($"the save's log stays as it is: {e.Message}");
            nextTry = GameTime.Real + 1;
            return false;
        }
    }

    public void Dispose() => db.Dispose();
}
