namespace Grimhold;

/// Holds the connection to the save. Owners that follow each other in a run share it: what one has queued is never lost.
public sealed class DataService
{
    static SaveConnection? open;
    static string? openPath;

    public readonly SaveConnection _connection;
    public SaveConnection connection => _connection;

    static DataService() => World.Reset += Close;

    public DataService(string databaseName)
    {
        var path = DataFolder.PathOf(databaseName);
        if (openPath != path) Open(path);
        _connection = open!;
    }

    static void Open(string path)
    {
        Close();
        bool isNew = !File.Exists(path);
        if (isNew) Log.Line("Database not in Persistent path");
        open = new(SaveFile.Open(path), path);
        openPath = path;
        SaveTables.Prepare(open);
        open.EndFrame();
        if (isNew) Log.Line("Database written");
        Log.Line("Final PATH: " + path);
        World.Now.BeforeDraw += open.EndFrame;
        World.Now.Exiting += Close;
        Scenes.Loaded += Checkpoint;
    }

    static void Checkpoint(string scene) => open?.Checkpoint();

    static void Close()
    {
        if (open is null) return;
        World.Now.BeforeDraw -= open.EndFrame;
        World.Now.Exiting -= Close;
        Scenes.Loaded -= Checkpoint;
        open.Close();
        (open, openPath) = (null, null);
    }
}
