namespace Grimhold;

/// <summary>
/// Holds the connection to the save. Owners that follow each other in a run share it, so what one has queued is never lost.
/// </summary>
public sealed class DataService
{
    [Lasting("the save stays open while the stores that read it are made anew")]
    static SaveConnection? current;
    [Lasting("it belongs to the open save")]
    static string? currentPath;

    public readonly SaveConnection _connection;
    public SaveConnection connection => _connection;

    /// <summary>Tells whether changes wait because the save can't be written. Asking does not open the save.</summary>
    public static bool IsFailing => current is { IsFailing: true };

    /// <inheritdoc cref="SaveWriter.IsReplaced"/>
    public static bool IsReplaced => current is { IsReplaced: true };

    /// <summary>Tells whether the save has all that was ever gained, to whoever is about to end the game.</summary>
    public static bool IsWhole()
    {
        current?.Finish();
        return !IsFailing;
    }

    static DataService() => World.Reset += () => Close();

    public DataService(string databaseName)
    {
        var path = DataFolder.PathOf(databaseName);
        bool isKnown = path == currentPath;
        if (!isKnown) Open(path);
        _connection = current!;
        _connection.IsStopped = false;
        SaveTables.Prepare(_connection);
        if (!isKnown) Log.Line("Final PATH: " + path);
    }

    /// <summary>Closes a save that could not be read to its end: what is queued would write half of it back.</summary>
    public static void Abandon()
    {
        if (current is not null) current.IsStopped = true;
        Close();
    }

    /// <summary>
    /// Runs an action for which the save is what a restart would read. Whatever it writes is forgotten, and nobody hears of it.
    /// </summary>
    internal static void Beside(Action action)
    {
        var present = current!;
        current = present.ReadAnew();
        try { action(); }
        finally
        {
            current.Forget();
            current = present;
        }
    }

    /// <summary>The newest whole copy of the save, and when it was made.</summary>
    public static (string File, DateTime Made)? NewestCopy =>
        SaveCopies.Of(DataFolder.PathOf(PlayerManager.DB_NAME))
            .FirstOrDefault(copy => SaveFile.ContentOf(copy) == SaveContent.Whole) is { } newest
            ? (newest, File.GetLastWriteTime(newest)) : null;

    /// <summary>
    /// Gives up a save with which the game can't begin; it is kept under another name. The copy is used up: if it fails, too, the next has
    /// its turn.
    /// </summary>
    public static void GoBackTo(string copy)
    {
        var path = DataFolder.PathOf(PlayerManager.DB_NAME);
        var aside = SaveFile.SetAside(path);
        File.Move(copy, path);
        Log.Warn($"the player goes on from {copy}; the save before is now {aside}");
    }

    static void Open(string path)
    {
        Close();
        if (!File.Exists(path)) Log.Line("Database not in Persistent path");
        current = new(SaveFile.Open(path), path);
        currentPath = path;
        World.Now.BeforeDraw += current.EndFrame;
        World.Now.Exiting += Exit;
        Scenes.Loaded += OnScene;
    }

    static void OnScene(string _scene) => current!.sceneChanged = true;

    static void Exit() => Close(atExit: true);

    static void Close(bool atExit = false)
    {
        if (current is null) return;
        World.Now.BeforeDraw -= current.EndFrame;
        World.Now.Exiting -= Exit;
        Scenes.Loaded -= OnScene;
        current.Close(atExit);
        current = null;
        currentPath = null;
    }
}
