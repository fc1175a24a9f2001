namespace Grimhold.Bench;

/// <summary>
/// Draws the last minute of fights that a leader ends, a picture every few seconds, for whoever wants to see what the figures can't tell:
/// whether it is the best one.
/// </summary>
static class Strip
{
    const double Every = 3;
    const int Width = 450, Height = 800;

    /// <summary>Saves the pictures as "7-10_083.png", by the seconds that the fight has lasted.</summary>
    public static void Run(string folder, string[] stages)
    {
        Directory.CreateDirectory(folder);
        using var save = new OwnSave();
        GameWindow.FrameSeconds = Campaign.Frame;
        GameWindow.Run("Grimhold", () =>
        {
            GameHost.Boot();
            GameWindow.Now!.Resize(Width, Height);
            var pictures = Draw(folder, stages).GetEnumerator();
            GameWindow.Now.Drawn += () =>
            {
                if (!pictures.MoveNext()) GameWindow.Now!.End();
            };
        });
    }

    /// <summary>Fights without drawing until there is something to see, and lets the window draw that one frame.</summary>
    static IEnumerable<bool> Draw(string folder, string[] stages)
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
                if (!isOver && (battle.timePlay < next || EnemyWaveManager.Instance is not { checkEndGame: true })) continue;
                next = battle.timePlay + Every;
                GameWindow.Now!.Save(Path.Combine(folder, $"{stage}_{battle.timePlay:000}.png"));
                yield return true;
            }
            Console.WriteLine($"{stage}: {battle.gameStatus}");
        }
    }
}
