namespace Grimhold.Bench;

/// <summary>Measures the game's own start, from the command until a player who comes back may tap to play.</summary>
static class GameStart
{
    public static void MakeSave()
    {
        GameHost.Boot();
        ProgressCommand.Make("7 5");
        World.Now.Exit();
        Report.Value("saved", 1);
    }

    public static void Run()
    {
        World.Restart(simulated: false);
        GameWindow.Run("Grimhold", () =>
        {
            GameWindow.Now!.Drawn += () =>
            {
                if (Scene.Single<SplashController>() is not { _btnStart.IsInteractable: true }) return;
                Report.Value("shown", 1);
                GameWindow.Now!.End();
            };
            GameHost.Begin(inGallery: false);
        }, GameHost.FirstPictures);
    }
}
