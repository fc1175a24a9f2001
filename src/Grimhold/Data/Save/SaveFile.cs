using SQLite;

namespace Grimhold;

/// <summary>Opens the save's file, after a look whether it is sound. A damaged one is set aside and its newest copy takes its place.</summary>
static class SaveFile
{
    /// <summary>Goes up when older builds could no longer work with the file.</summary>
    public const int Version = 1;

    public static SQLiteConnection Open(string path)
    {
        // The program can have ended in the middle of a repair.
        if (!File.Exists(path) && File.Exists(Repaired(path))) File.Move(Repaired(path), path);
        if (Connect(path) is { } sound) return sound;
        var copy = SaveCopies.Of(path).FirstOrDefault(IsSound);
        if (copy != null) File.Copy(copy, Repaired(path), overwrite: true);
        if (File.Exists(path + "-wal")) SafeFile.SetAside(path + "-wal"); // the damaged file's, which must never meet the copy
        var aside = SafeFile.SetAside(path);
        if (copy != null) File.Move(Repaired(path), path);
        Log.Warn($"the save was damaged; it is now {aside}. " +
            (copy is null ? "There is no copy: the game begins anew" : $"The game goes on from the copy of {File.GetLastWriteTime(copy):yyyy-MM-dd HH:mm}"));
        return Connect(path) ?? throw new SaveRefusedException("The save can't be repaired: " + path);
    }

    static string Repaired(string path) => path + ".repaired";

    /// <summary>None if the file is damaged.</summary>
    static SQLiteConnection? Connect(string path)
    {
        if (File.Exists(path) && new FileInfo(path).Length == 0 && SaveCopies.Of(path).Any()) return null;
        SQLiteConnection db;
        try { db = new(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex); }
        catch (SQLiteException e) { throw new SaveRefusedException($"The save can't be opened: {e.Message}. ({path})"); }
        try
        {
            db.BusyTimeout = TimeSpan.FromSeconds(1); // the last run may still be closing
            db.ExecuteScalar<string>("pragma locking_mode = exclusive"); // no second copy of the game, and no lock to wait for in play
            int version = db.ExecuteScalar<int>("pragma user_version");
            if (version > Version) throw new SaveRefusedException($"This save comes from a newer version of the game. ({path})");
            if (db.ExecuteScalar<string>("pragma quick_check(1)") != "ok")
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
            var why = error.Result == SQLite3.Result.Busy ? "The game is running already." : $"The save can't be opened: {e.Message}.";
            throw new SaveRefusedException($"{why} ({path})");
        }
    }

    public static bool IsSound(string path)
    {
        try
        {
            using var db = new SQLiteConnection(path);
            return db.ExecuteScalar<string>("pragma quick_check(1)") == "ok" && db.ExecuteScalar<int>("pragma user_version") <= Version;
        }
        catch (SQLiteException) { return false; }
    }
}
