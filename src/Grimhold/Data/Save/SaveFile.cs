using SQLite;

namespace Grimhold;

/// <summary>
/// Opens the save's file, after a look whether it is whole. If it is not, the best of the save and its copies takes its place, with
/// all its tables: those of different days would not fit each other. The file as it was is kept under another name.
/// </summary>
static class SaveFile
{
    /// <summary>
    /// The version of the file's form. It goes up when older builds could no longer work with the file, to 2, 4, 7 and 8: with an odd
    /// number of bits in each, one that flips makes no newer version.
    /// </summary>
    public const int Version = 1;

    const int Room = 1 << 20;

    public static SQLiteConnection Open(string path)
    {
        try
        {
            // The program can have ended in the middle of a repair.
            if (!File.Exists(path) && File.Exists(Repaired(path)))
            {
                SaveRepair.GetInstance().copied = File.GetLastWriteTime(Repaired(path));
                File.Move(Repaired(path), path);
            }
            if (File.Exists(path)) SaveHead.Mend(path);
            SaveLog.Check(path);
            // An empty save is a new player's, unless copies show that somebody has played.
            bool isNew = !SaveCopies.Of(path).Any();
            if (isNew || File.Exists(path))
            {
                if (Connect(path, WillDo) is { } db) return db;
                if (IsMended(path) && Connect(path, WillDo) is { } mended) return mended;
            }
            Repair(path);

            bool WillDo(SaveContent found) => found == SaveContent.Whole || isNew && found == SaveContent.Nothing;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { throw Unreachable(path, e.Message); }
        return Connect(path, _ => true) ?? throw Unreachable(path, "it is damaged again after its repair");
    }

    static bool IsMended(string path)
    {
        try
        {
            if (!SaveDeclarations.Mend(path)) return false;
            Log.Warn($"letters had changed in what the save {path} is made of; they are mended, and nothing is lost");
            return true;
        }
        catch (SQLiteException) { return false; } // it is damaged in other ways, too
    }

    static void Repair(string path)
    {
        // Of equally good files the first: the save itself, then the newest copy. None that holds nothing.
        string? best = null;
        var found = SaveContent.Nothing;
        foreach (var file in SaveCopies.Of(path).Prepend(path).Where(File.Exists))
            if (ContentOf(file) is var content && content > found) (best, found) = (file, content);
        Prepare(path, best, found);
        var aside = SetAside(path);
        if (best != null) File.Move(Repaired(path), path);
        var repair = SaveRepair.GetInstance();
        repair.found = found;
        repair.copied = best is null || best == path ? null : File.GetLastWriteTime(best);
        repair.oldFile = aside;
        Log.Warn($"the save was {(aside is null ? "missing" : $"damaged; it is now {aside}")}. The game "
            + $"{(best is null ? "begins anew" : $"goes on from {(best == path ? "what is left of it" : best)}")}");
    }

    /// <summary>
    /// Makes the file that takes the save's place, if there is one to go on from. Once they change places the start must come to its end,
    /// for only there does the player hear of it: on a full disk all stays as it is until there is room.
    /// </summary>
    static void Prepare(string path, string? best, SaveContent found)
    {
        var growing = path + ".growing";
        try
        {
            if (best != null) File.Copy(best, growing, overwrite: true);
            const FileOptions Passing = FileOptions.DeleteOnClose;
            using (var room = new FileStream(path + ".room", FileMode.Create, FileAccess.Write, FileShare.None, 1, Passing))
                room.Write(new byte[Room]);
            if (best is null) return;
            if (found == SaveContent.Part) SaveTables.ClearDamage(growing);
            DiskSync.Keep(growing);
            File.Move(growing, Repaired(path), overwrite: true); // whoever finds this name finds it whole
        }
        finally { SafeFile.TryDelete(growing); }
    }

    /// <summary>Makes room for another save. Answers where the old file lies now; none if there was none.</summary>
    public static string? SetAside(string path)
    {
        if (File.Exists(path + "-wal")) SafeFile.SetAside(path + "-wal"); // it belongs to the old file and must never meet the new one
        return File.Exists(path) ? SafeFile.SetAside(path) : null;
    }

    public static SaveRefusedException Unreachable(string path, string reason) => new("save_unreachable", path, reason);

    static string Repaired(string path) => path + ".repaired";

    /// <summary>Opens a file. None if it is damaged, or if what it holds won't do.</summary>
    static SQLiteConnection? Connect(string path, Func<SaveContent, bool> willDo)
    {
        SQLiteConnection db;
        try { db = new(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex); }
        catch (SQLiteException e) { throw Unreachable(path, e.Message); }
        try
        {
            db.BusyTimeout = TimeSpan.FromSeconds(1); // the last run may still be closing
            db.ExecuteScalar<string>("pragma locking_mode = exclusive"); // no second copy of the game, and no lock to wait for in play
            if (SaveLog.VersionOf(db) > Version)
                throw new SaveRefusedException("save_newer", path, "it comes from a newer version of the game");
            if (!willDo(ContentOf(db)))
            {
                db.Close();
                return null;
            }
            PrepareLog(db);
            SaveLog.Begin(db);
            return db;
        }
        catch (SQLiteException e) when (e.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            db.Close();
            return null;
        }
        catch (Exception e)
        {
            db.Close();
            if (e is not SQLiteException error) throw;
            throw error.Result == SQLite3.Result.Busy ? new("already_running", path, "the game is running already")
                : Unreachable(path, e.Message);
        }
    }

    static void PrepareLog(SQLiteConnection db)
    {
        db.ExecuteScalar<string>("pragma journal_mode = wal");
        db.Execute("pragma synchronous = normal");
        db.Execute("pragma cache_spill = off"); // only a commit writes, so only a commit can fail for want of room
        db.ExecuteScalar<int>("pragma wal_autocheckpoint = 16384"); // 64 MB: in a scene that long
    }

    /// <summary>
    /// Opens the save of the running game once more, as its disk was away. It must still be the one that has had these marks, unless the
    /// disk has come back without it, or with what is left of it: memory has all.
    /// </summary>
    public static SQLiteConnection Reopen(string path, IReadOnlyList<int> marks)
    {
        SaveLog.Check(path); // with this run's log beside it, an old save that was put there would pass for this one
        try { return OpenAgain(path, marks); }
        catch (SQLiteException e) when (e.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            Log.Warn($"the save came back damaged, and is now {SetAside(path)}");
            return OpenAgain(path, marks);
        }
    }

    static SQLiteConnection OpenAgain(string path, IReadOnlyList<int> marks)
    {
        bool isEmpty = new FileInfo(path) is not { Exists: true, Length: > 0 };
        var db = new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex);
        try
        {
            db.ExecuteScalar<string>("pragma locking_mode = exclusive");
            int found = SaveLog.MarkOf(db);
            if (!isEmpty && !marks.Contains(found) && !SaveLog.IsSame(found, marks[0]))
                throw new SaveRefusedException("save_elsewhere", path, "somebody has played with it elsewhere");
            PrepareLog(db);
            if (isEmpty) SaveLog.Mark(db);
            return db;
        }
        catch
        {
            db.Dispose();
            throw;
        }
    }

    /// <summary>What a file holds that is not open.</summary>
    public static SaveContent ContentOf(string path)
    {
        try
        {
            using var db = Look(path);
            return SaveLog.VersionOf(db) <= Version ? ContentOf(db) : SaveContent.Damaged;
        }
        catch (SQLiteException) { return SaveContent.Damaged; }
    }

    /// <summary>
    /// Opens a file so that looking into it takes no room on the disk. Only what its log still holds must be written into it.
    /// </summary>
    static SQLiteConnection Look(string path)
    {
        const SQLiteOpenFlags ByAddress = (SQLiteOpenFlags)0x40;
        if (new FileInfo(path + "-wal") is not { Exists: true, Length: > 0 })
        {
            var address = string.Join('/', path.Split(Path.DirectorySeparatorChar).Select(Uri.EscapeDataString));
            return new($"file://{(address.StartsWith('/') ? "" : "/")}{address}?immutable=1", SQLiteOpenFlags.ReadOnly | ByAddress);
        }
        var db = new SQLiteConnection(path);
        db.ExecuteScalar<string>("pragma locking_mode = exclusive");
        return db;
    }

    static SaveContent ContentOf(SQLiteConnection db)
    {
        // The whole check includes the quick one, which then tells whether only an index is wrong.
        if (!SaveTables.AreIndexed(db))
            return db.ExecuteScalar<string>("pragma quick_check(1)") == "ok" ? SaveContent.Part : SaveContent.Damaged;
        if (SaveTables.HaveLostSomething(db)) return SaveContent.Part;
        var (player, hero) = (First<PlayerDataModel>(), First<MainHeroesDBModel>());
        if (player is null && hero is null) return SaveContent.Nothing;
        // The first hero and the first step are written together.
        return player != null && (player.Tutorial == (int)TutorialStep.NewPlayer) == (hero is null) ? SaveContent.Whole : SaveContent.Part;

        T? First<T>() where T : class, new() =>
            db.GetTableInfo(typeof(T).Name).Count == 0 ? null : db.Query<T>($"select * from {typeof(T).Name} limit 1").FirstOrDefault();
    }
}
