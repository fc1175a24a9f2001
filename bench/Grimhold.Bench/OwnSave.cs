namespace Grimhold.Bench;

/// <summary>An empty save for one measure, thrown away after it.</summary>
sealed class OwnSave : IDisposable
{
    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("grimhold-bench-");

    public OwnSave() => DataFolder.Root = home.FullName;

    /// <summary>Shows the game in a window, on a save of its own; each step is a frame.</summary>
    public static void Show(IEnumerable<int> steps)
    {
        using var save = new OwnSave();
        GameWindow.FrameSeconds = Campaign.Frame;
        GameWindow.Run("Grimhold", () =>
        {
            var frames = steps.GetEnumerator();
            GameWindow.Now!.Drawn += () => { if (!frames.MoveNext()) GameWindow.Now!.Exit(); };
        });
    }

    public void Dispose()
    {
        World.Now.Exit(); // closes the save
        Prefs.Finish();
        home.Delete(recursive: true);
    }
}
