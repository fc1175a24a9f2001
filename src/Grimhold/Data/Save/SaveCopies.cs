using SQLite;
using SQLitePCL;

namespace Grimhold;

/// <summary>
/// Keeps copies of the save beside it, for the day its file is damaged: the first is of this run and made anew every few
/// minutes in which something changed, the others are what earlier runs left. Another thread makes them, a few pages at a
/// time, so that no frame waits for long.
/// </summary>
sealed class SaveCopies(string path, sqlite3 source)
{
    const int Kept = 3, PagesAtATime = 16;
    const double Pause = 180;

    double next = 20; // not while the game still starts
    int copied = -1;
    bool isFirst = true;
    volatile bool isClosing;
    Task copying = Task.CompletedTask;

    static string Name(string path, int number) => $"{path}.copy{number}";

    /// <summary>The copies that there are of a save, the newest first.</summary>
    public static IEnumerable<string> Of(string path) => Enumerable.Range(1, Kept).Select(n => Name(path, n)).Where(File.Exists);

    /// <summary>Begins a copy when it is time for one. Call it once a frame.</summary>
    public void CopyIfDue()
    {
        if (GameTime.Real < next || !copying.IsCompleted || !IsOld) return;
        next = GameTime.Real + Pause;
        copied = raw.sqlite3_total_changes(source);
        copying = Task.Run(Copy);
    }

    bool IsOld => raw.sqlite3_total_changes(source) != copied;

    void Copy()
    {
        var growing = path + ".copy";
        try
        {
            File.Delete(growing);
            if (!Fill(growing)) return;
            var content = SaveFile.ContentOf(growing);
            if (content == SaveContent.Damaged) throw new InvalidDataException("the copy is damaged");
            if (content != SaveContent.Whole) return; // it must not push out one that is
            using (var file = new FileStream(growing, FileMode.Open, FileAccess.ReadWrite)) file.Flush(flushToDisk: true);
            for (int n = Kept; isFirst && n > 1; n--)
                if (File.Exists(Name(path, n - 1))) File.Move(Name(path, n - 1), Name(path, n), overwrite: true);
            File.Move(growing, Name(path, 1), overwrite: true);
            isFirst = false;
        }
        catch (Exception e) { Log.Error("copying the save", e); }
        finally { SafeFile.TryDelete(growing); } // on a full disk it has taken the last room
    }

    /// <summary>Copies the save into a file. False if the save was closed meanwhile.</summary>
    bool Fill(string file)
    {
        using var target = new SQLiteConnection(file);
        target.ExecuteScalar<string>("pragma journal_mode = off");
        target.Execute("pragma synchronous = off"); // it is flushed once, when it is complete
        using var backup = raw.sqlite3_backup_init(target.Handle, "main", source, "main");
        while (!isClosing)
        {
            var result = (SQLite3.Result)raw.sqlite3_backup_step(backup, PagesAtATime);
            if (result == SQLite3.Result.Done)
            {
                SaveLog.Mark(target); // if somebody puts it back by hand, the present log is not its own
                return true;
            }
            if (result is not (SQLite3.Result.OK or SQLite3.Result.Busy or SQLite3.Result.Locked)) // locked: a frame is writing
                throw SQLiteException.New(result, "no copy of the save could be made");
            Thread.Sleep(1);
        }
        return false;
    }

    /// <summary>
    /// Copies the last state of a run, when the player leaves. No transaction may be open: the copy would wait for its end.
    /// </summary>
    public void CopyAtExit()
    {
        copying.Wait();
        if (IsOld) Copy();
    }

    public void Close()
    {
        isClosing = true;
        copying.Wait();
    }
}
