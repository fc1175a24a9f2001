namespace Grimhold.Bench;

/// Begins battles one after the other without a window, on a save of their own that is thrown away.
static class Campaign
{
    public const double Frame = 1 / 60.0;

    /// Errors that the game has logged since the list was last emptied.
    public static readonly List<string> Errors = [];

    public static void Open(Action play)
    {
        var home = Directory.CreateTempSubdirectory("grimhold-stages-");
        DataFolder.Root = home.FullName;
        Log.Sink = line => { if (line.StartsWith("error")) Errors.Add(line); };
        try
        {
            World.Restart();
            Rand.Seed(1);
            GameHost.Prepare();
            ZombieSaveGameManager.instance.InitAllData();
            MainController.GetInstance();
            play();
        }
        finally
        {
            World.Now.Exit(); // closes the save
            Prefs.Finish();
            home.Delete(recursive: true);
        }
    }

    /// Plays until the battle has ended or the time is up; each looks at every frame of the battle.
    public static (GameStatus Status, double Seconds) Play(SceneLoad load, double longest, Action<GamePlayController>? each = null)
    {
        double time = 0;
        while (time < longest)
        {
            World.Now.Frame(Frame);
            World.Now.EndFrame();
            if (!load.IsDone || GamePlayController.instance is not { } battle) continue;
            time += Frame;
            each?.Invoke(battle);
            if (battle.gameStatus is GameStatus.Win or GameStatus.GameOver) return (battle.gameStatus, time);
        }
        return (GamePlayController.instance?.gameStatus ?? GameStatus.Idle, time);
    }
}
