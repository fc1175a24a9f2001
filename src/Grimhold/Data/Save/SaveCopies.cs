using SQLite;

namespace Grimhold;

/// <summary>
/// Keeps copies of the save beside it, for the day its file is damaged: the first is of this run and made anew every few
/// minutes in which something changed, the others are what earlier runs left. Another thread writes them, so that no frame waits
/// for the disk.
/// </summary>
sealed class SaveCopies(string path)
{
    const int Kept = 3;
    const double Pause = 180;

    double next = GameTime.Real + 20; // not while the game still starts
    int copied = -1;
    bool isFirst = true;
    Task copying = Task.CompletedTask;

    static string Name(string path, int number) => $"{path}.copy{number}";

    /// <summary>The copies that there are of a save, the newest first.</summary>
    public static IEnumerable<string> Of(string path) => Enumerable.Range(1, Kept).Select(n => Name(path, n)).Where(File.Exists);

    /// <summary>Begins a copy when it is time for one. Call it once a frame.</summary>
    public void CopyIfDue(SaveDatabase save)
    {
        if (GameTime.Real < next || !copying.IsCompleted || save.Changes == copied) return;
        next = GameTime.Real + Pause;
        copied = save.Changes;
        copying = Begin(save.InMemory());
    }

    /// <summary>Copies beside the game. Apart, for what the task needs would else be made in every frame.</summary>
    Task Begin(SaveDatabase still) => Task.Run(() =>
    {
        using (still) Copy(still);
    });

    void Copy(SaveDatabase save)
    {
        var growing = path + ".copy";
        try
        {
            File.Delete(growing);
            Fill(growing, save);
            var content = SaveFile.ContentOf(growing);
            if (content == SaveContent.Damaged) throw new IOException("it can't be read back"); // the disk went while it was written
            if (content != SaveContent.Whole) return; // it must not push out one that is
            DiskSync.Keep(growing);
            for (int n = Kept; isFirst && n > 1; n--)
                if (File.Exists(Name(path, n - 1))) File.Move(Name(path, n - 1), Name(path, n), overwrite: true);
            File.Move(growing, Name(path, 1), overwrite: true);
            isFirst = false;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e) || e is SQLiteException error && SaveDatabase.IsOfTheFile(error))
        {
            Log.Line($"the save can't be copied now: {e.Message}");
        }
        catch (Exception e) { Log.Error("copying the save", e); }
        finally { SafeFile.TryDelete(growing); } // on a full disk it has taken the last room
    }

    static void Fill(string file, SaveDatabase save)
    {
        using var target = new SQLiteConnection(file);
        target.ExecuteScalar<string>("pragma journal_mode = off");
        target.Execute("pragma synchronous = off"); // it is flushed once, when it is complete
        save.CopyTo(target);
        SaveLog.Mark(target); // if somebody puts it back by hand, the present log is not its own
    }

    /// <summary>Copies the last state of a run, when the player leaves.</summary>
    public void CopyAtExit(SaveDatabase save)
    {
        copying.Wait();
        if (save.Changes != copied) Copy(save);
    }

    public void Close() => copying.Wait();
}
