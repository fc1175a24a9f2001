using SQLite;

namespace Grimhold;

/// <summary>
/// Opens the save's file, after a look whether it is sound. One that is damaged, missing or has lost its player is set aside, and
/// the newest copy that holds a player takes its place.
/// </summary>
static class SaveFile
{
    /// <summary>Goes up when older builds could no longer work with the file.</summary>
    public const int Version = 1;

    public static SQLiteConnection Open(string path)
    {
        try
        {
            // The program can have ended in the middle of a repair.
            if (!File.Exists(path) && File.Exists(Repaired(path))) File.Move(Repaired(path), path);
            if (Connect(path, Lacks) is { } sound) return sound;
            Repair(path);
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { throw Unreachable(path, e.Message); }
        return Connect(path, (_, _) => false) ?? throw Unreachable(path, "it is damaged again after its repair");
    }

    static void Repair(string path)
    {
        var copy = BestCopy(path);
        if (copy != null) File.Copy(copy, Repaired(path), overwrite: true);
        if (File.Exists(path + "-wal")) SafeFile.SetAside(path + "-wal"); // the damaged file's, which must never meet the copy
        var aside = File.Exists(path) ? SafeFile.SetAside(path) : null;
        if (copy != null) File.Move(Repaired(path), path);
        var repair = SaveRepair.GetInstance();
        (repair.copied, repair.oldFile) = (copy is null ? null : File.GetLastWriteTime(copy), aside);
        Log.Warn($"the save was {(aside is null ? "missing" : $"damaged; it is now {aside}")}. The game {(copy is null ? "begins anew" : $"goes on from {copy}")}");
    }

    static string? BestCopy(string path) => SaveCopies.Of(path).FirstOrDefault(copy => ContentOf(copy) == SaveContent.Whole);

    static SaveRefusedException Unreachable(string path, string reason) => new("save_unreachable", path, reason);

    static string Repaired(string path) => path + ".repaired";

    /// <summary>An empty save is a new player's, unless copies show that somebody has played. One that has lost something is better than none.</summary>
    static bool Lacks(SaveContent content, string path) => content switch
    {
        SaveContent.Nothing => SaveCopies.Of(path).Any(),
        SaveContent.NoHero or SaveContent.NoStep => BestCopy(path) != null,
        _ => content != SaveContent.Whole,
    };

    /// <summary>None if the file is damaged, or lacks too much.</summary>
    static SQLiteConnection? Connect(string path, Func<SaveContent, string, bool> lacks)
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 } && lacks(SaveContent.Nothing, path)) return null;
        SQLiteConnection db;
        try { db = new(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex); }
        catch (SQLiteException e) { throw Unreachable(path, e.Message); }
        try
        {
            db.BusyTimeout = TimeSpan.FromSeconds(1); // the last run may still be closing
            db.ExecuteScalar<string>("pragma locking_mode = exclusive"); // no second copy of the game, and no lock to wait for in play
            int version = db.ExecuteScalar<int>("pragma user_version");
            if (version > Version) throw new SaveRefusedException("save_newer", path, "it comes from a newer version of the game");
            if (lacks(ContentOf(db), path))
            {
                db.Close();
                return null;
            }
            db.ExecuteScalar<string>("pragma journal_mode = wal");
            db.Execute("pragma synchronous = normal");
            db.Execute("pragma cache_spill = off"); // only a commit writes, so only a commit can fail for want of room
            db.ExecuteScalar<int>("pragma wal_autocheckpoint = 16384"); // 64 MB: in a scene that long
            if (version < Version) db.Execute($"pragma user_version = {Version}");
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
            throw error.Result == SQLite3.Result.Busy ? new("already_running", path, "the game is running already") : Unreachable(path, e.Message);
        }
    }

    /// <summary>Of a file that is not open.</summary>
    public static SaveContent ContentOf(string path)
    {
        try
        {
            using var db = new SQLiteConnection(path);
            return db.ExecuteScalar<int>("pragma user_version") <= Version ? ContentOf(db) : SaveContent.Damaged;
        }
        catch (SQLiteException) { return SaveContent.Damaged; }
    }

    static SaveContent ContentOf(SQLiteConnection db)
    {
        if (db.ExecuteScalar<string>("pragma quick_check(1)") != "ok") return SaveContent.Damaged;
        var player = First<PlayerDataModel>();
        bool hasHero = First<MainHeroesDBModel>() is not null;
        if (player is null) return hasHero ? SaveContent.Damaged : SaveContent.Nothing;
        // The first hero and the first step are written together.
        if (player.Tutorial == (int)TutorialStep.NewPlayer) return hasHero ? SaveContent.NoStep : SaveContent.Whole;
        return hasHero ? SaveContent.Whole : SaveContent.NoHero;

        T? First<T>() where T : class, new() =>
            db.GetTableInfo(typeof(T).Name).Count == 0 ? null : db.Query<T>($"select * from {typeof(T).Name} limit 1").FirstOrDefault();
    }
}
