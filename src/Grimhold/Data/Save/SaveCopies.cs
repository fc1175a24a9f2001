using SQLite;
using SQLitePCL;

namespace Grimhold;

/// Keeps copies of the save beside it, for the day its file is damaged: the first is of this run and made anew every few
/// minutes in which something changed, the others are what earlier runs left. A copy grows by a few pages a frame; another
/// thread checks it and puts it in its place.
sealed class SaveCopies(string path, sqlite3 source)
{
    const int Kept = 3, PagesAFrame = 32;
    const double Pause = 180;

    double next = 20; // not while the game still starts
    int copied = -1;
    bool isFirst = true;
    SQLiteConnection? target;
    sqlite3_backup? backup;
    Task placing = Task.CompletedTask;

    static string Name(string path, int number) => $"{path}.copy{number}";
    static string Growing(string path) => path + ".copy";

    /// The newest first.
    public static IEnumerable<string> Of(string path) => Enumerable.Range(1, Kept).Select(n => Name(path, n)).Where(File.Exists);

    /// Once a frame, while no transaction is open.
    public void Step()
    {
        if (backup is null)
        {
            if (GameTime.Real < next || !placing.IsCompleted || raw.sqlite3_total_changes(source) == copied) return;
            Begin();
        }
        var result = (SQLite3.Result)raw.sqlite3_backup_step(backup!, PagesAFrame);
        if (result is SQLite3.Result.OK or SQLite3.Result.Busy or SQLite3.Result.Locked) return;
        End();
        if (result == SQLite3.Result.Done) placing = Task.Run(Place);
        else Log.Line($"no copy of the save could be made: {result}");
    }

    void Begin()
    {
        next = GameTime.Real + Pause;
        copied = raw.sqlite3_total_changes(source);
        File.Delete(Growing(path));
        target = new(Growing(path));
        target.ExecuteScalar<string>("pragma journal_mode = off");
        target.Execute("pragma synchronous = off"); // flushed once, when it is complete
        backup = raw.sqlite3_backup_init(target.Handle, "main", source, "main");
    }

    void End()
    {
        if (backup != null) raw.sqlite3_backup_finish(backup);
        target?.Close();
        (backup, target) = (null, null);
    }

    void Place()
    {
        try
        {
            if (!SaveFile.IsSound(Growing(path))) throw new InvalidDataException("the copy is damaged");
            using (var file = new FileStream(Growing(path), FileMode.Open, FileAccess.ReadWrite)) file.Flush(flushToDisk: true);
            for (int n = Kept; isFirst && n > 1; n--)
                if (File.Exists(Name(path, n - 1))) File.Move(Name(path, n - 1), Name(path, n), overwrite: true);
            File.Move(Growing(path), Name(path, 1), overwrite: true);
            isFirst = false;
        }
        catch (Exception e) { Log.Error("copying the save", e); }
    }

    public void Close()
    {
        End();
        placing.Wait();
    }
}
