namespace Grimhold;

/// <summary>The lesson in which the second hero takes his place beside the first, in the popup of the next stage.</summary>
public sealed class TutorialChangeTeamControl : Lesson
{
    const string Line = "tutorial_change_team";

    bool isOver;

    protected override void OnStarted()
    {
        base.OnStarted();
        StagePlace.Next.Open();
    }

    protected override Tip? Next()
    {
        if (!isOver && TutorialChangeTeamDue.IsTeam)
        {
            isOver = true;
            OnOver();
        }
        var squad = Scene.Single<SquadUI>();
        if (squad is not { listHero.IsOn: true }) return isOver ? null : Press(Line, squad?.Node.Get<RaidLevelController>()?.btnChangeTeam);
        return Press(Line, isOver ? squad.listHero.Find("btnFinish")
            : squad.listMainHero.Find(cell => cell is { Node.IsActive: true, selectObj.IsOn: false })?.Node);
    }

    protected override void OnOver() => TutorialChain.Reach(TutorialStep.Team);
}
