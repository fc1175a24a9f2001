namespace Grimhold.Bench;

/// <summary>Begins battles one after the other without a window, on a save of their own that is thrown away.</summary>
static class Campaign
{
    public const double Frame = 1 / 60.0;
    const int Crowd = 4;

    /// <summary>Errors that the game has logged since the list was last emptied.</summary>
    public static readonly List<string> Errors = [];

    public static void CollectErrors() => Log.Sink = line => { if (line.StartsWith("error")) Errors.Add(line); };

    /// <summary>Tells the first errors; true if there was none.</summary>
    public static bool WasSound()
    {
        foreach (var error in Errors.Distinct().Take(3)) Console.WriteLine(error);
        return Errors.Count == 0;
    }

    public static void Open(Action play, int seed = 1)
    {
        using var save = new OwnSave();
        CollectErrors();
        World.Restart();
        Rand.Seed(seed);
        GameHost.Boot();
        play();
    }

    /// <summary>Plays until the battle has ended or the time is up. Each is called in every frame of the battle.</summary>
    public static (GameStatus Status, double Seconds) Play(SceneLoad load, double longest, Action<GamePlayController>? each = null,
        double frame = Frame)
    {
        double time = 0;
        while (time < longest)
        {
            World.Now.Frame(frame);
            World.Now.EndFrame();
            if (!load.IsDone || Battle is not { } battle) continue;
            time += frame;
            each?.Invoke(battle);
            if (battle.gameStatus is GameStatus.Win or GameStatus.GameOver) return (battle.gameStatus, time);
        }
        return (Battle?.gameStatus ?? GameStatus.Idle, time);
    }

    /// <summary>
    /// Uses each skill as a player does: as soon as it is ready, for a boss or a small crowd. False if none was ready, or worth it.
    /// </summary>
    public static bool UseSkills()
    {
        if (BattleWaves.Running is not { } waves) return false;
        int seen = 0;
        foreach (var enemy in waves.listEnemy)
            if (enemy._isShowOnScene) seen += enemy.IsBoss ? Crowd : 1;
        if (seen < Crowd) return false;
        bool isUsed = false;
        foreach (var button in Scene.All<SkillInGameControl>())
            if (button is { readyToUsed: true, isUsedSkill: false })
                isUsed |= button._mainHeroIngame.AutoUsedSkill(button.curSkill, button);
        return isUsed;
    }
}
