namespace Grimhold;

/// Holds the connection to the save. Owners that follow each other in a run share it, so what one has queued is never lost.
public sealed class DataService
{
    static SaveConnection? open;
    static string? openPath;

    public readonly SaveConnection _connection;
    public SaveConnection connection => _connection;

    static DataService() => World.Reset += () => Close();

    public DataService(string databaseName)
    {
        var path = DataFolder.PathOf(databaseName);
        bool isKnown = path == openPath;
        if (!isKnown) Open(path);
        _connection = open!;
        SaveTables.Prepare(_connection);
        if (!isKnown) Log.Line("Final PATH: " + path);
    }

    static void Open(string path)
    {
        Close();
        if (!File.Exists(path)) Log.Line("Database not in Persistent path");
        open = new(SaveFile.Open(path), path);
        openPath = path;
        World.Now.BeforeDraw += open.EndFrame;
        World.Now.Exiting += Exit;
        Scenes.Loaded += Checkpoint;
    }

    static void Checkpoint(string scene) => open!.Checkpoint();

    static void Exit() => Close(atExit: true);

    static void Close(bool atExit = false)
    {
        if (open is null) return;
        World.Now.BeforeDraw -= open.EndFrame;
        World.Now.Exiting -= Exit;
        Scenes.Loaded -= Checkpoint;
        open.Close(atExit);
        (open, openPath) = (null, null);
    }
}
