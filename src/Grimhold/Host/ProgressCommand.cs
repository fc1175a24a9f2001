namespace Grimhold;

/// <summary>
/// Brings a player home who has come some way, for scripts and tests: after "7 5" he has won all stages up to stage 5 of zone 7
/// with three stars, no lesson is left, and nothing opens by itself. A squad may follow as in <see cref="StageCommand"/>.
/// </summary>
sealed class ProgressCommand()
    : ScriptCommand("progress", "7 5 [SQUAD]  stand at home with that stage won and all lessons learned; the squad as for stage")
{
    /// <summary>Seconds in which the home screen's parts slide into their places.</summary>
    const double Settles = 0.5;

    public override bool BeginsGame => true;

    public override Func<bool> Run(string text)
    {
        GameHost.Boot();
        Make(text);
        SceneLoad? load = null; // one that is on its way comes first
        double due = double.MaxValue;
        return () =>
        {
            if ((load ??= Scenes.Switch(GameDataManager.HomeScene)) is { IsDone: true }) due = Math.Min(due, GameTime.Real + Settles);
            return GameTime.Real >= due;
        };
    }

    /// <summary>Makes the save alone, without a scene. Throws a FormatException for what there is not.</summary>
    public static void Make(string text)
    {
        var (place, squad) = StageCommand.Read(text);
        if (place.zoneID == 0 || place.Entry is null) throw new FormatException($"there is no stage {place.zoneID} {place.stageID}");
        StageCommand.WinUpTo(place);
        Player.Tutorial = (int)TutorialStep.Done;
        Player.readyTutorial = 0;
        Hook.ForEach<DueLesson>(lesson => lesson.IsLearnt = true);
        Prefs.SetInt("TutorialEvolutionHero", 1);
        Prefs.Save();
        StageCommand.LineUp(squad.Count == 0 && CastleManager.GetInstance().curCastleDBModel.mainHero1 == 0 ? ["1"] : squad);
    }
}
