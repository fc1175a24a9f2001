namespace Grimhold.Bench;

/// <summary>
/// Draws fights, a picture every few seconds, for whoever wants to see what the figures can't tell: whether there is always something to
/// see, and whether the last minute is the best one.
/// </summary>
static class Strip
{
    const double Every = 3;
    const int Width = 450, Height = 800;

    /// <summary>Saves the pictures as "7-10_083.png", by the seconds that the fight has lasted.</summary>
    /// <param name="isWhole">Else only what comes after the last wave's begin is drawn.</param>
    public static void Run(string folder, string[] stages, bool isWhole)
    {
        Directory.CreateDirectory(folder);
        using var save = new OwnSave();
        GameWindow.FrameSeconds = Campaign.Frame;
        GameWindow.Run("Grimhold", () =>
        {
            GameHost.Boot();
            GameWindow.Now!.Resize(Width, Height);
            var pictures = Draw(folder, stages, isWhole).GetEnumerator();
            GameWindow.Now.Drawn += () =>
            {
                if (!pictures.MoveNext()) GameWindow.Now!.End();
            };
        });
    }

    /// <summary>Fights without drawing until there is something to see, and lets the window draw that one frame.</summary>
    static IEnumerable<bool> Draw(string folder, string[] stages, bool isWhole)
    {
        foreach (string stage in stages)
        {
            Rand.Seed(1);
            var load = Fights.Begin(Fights.Squads(stage, stage).Single());
            while (!load.IsDone) yield return true; // whatever can wait does so in a frame that takes long
            var battle = Battle!;
            double next = 0;
            bool isOver = false;
            while (!isOver)
            {
                World.Now.Frame(Campaign.Frame);
                World.Now.EndFrame();
                Campaign.UseSkills();
                isOver = battle.gameStatus is GameStatus.Win or GameStatus.GameOver;
                bool isSeen = isWhole || EnemyWaveManager.Instance is { checkEndGame: true };
                if (!isOver && (battle.timePlay < next || !isSeen)) continue;
                next = battle.timePlay + Every;
                GameWindow.Now!.Save(Path.Combine(folder, $"{stage}_{battle.timePlay:000}.png"));
                yield return true;
            }
            Console.WriteLine($"{stage}: {battle.gameStatus}");
        }
    }
}
