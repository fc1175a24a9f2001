namespace Grimhold;

/// <summary>
/// Begins the lessons of a battle: what the first two stages teach while they are not won, and what a player is shown whose wall is in
/// need.
/// </summary>
public sealed class StageLessons : Component
{
    const float Settles = 5;

    /// <summary>The templates of the lessons.</summary>
    public TutorialClickKillZombie tap;
    public TutorialUpgradeHero upgrade, spend;
    public TutorialSharpenWeapon sharpen;
    public TutorialUsedSkillHero skill;
    public TutorialEnemySign sign;
    public TutorialAfterDefeat item;

    protected override void OnStarted()
    {
        if (Battle is not { isTutorial: false }) return;
        var explained = new TutorialEnemySign.Due();
        if (!explained.IsLearnt) Run(ExplainSign(explained));
        if (LessonOf(DefeatLessons.GetInstance().TakeAsked()) is { } asked)
        {
            Run(Teach([asked]));
            return;
        }
        if (Game is not { gamePlayType: GamePlayType.Campain, curLevelSelect: { zoneID: 1, id: <= 2 and var stage } }
            || TutorialChain.Step > TutorialStep.FirstWin) return;
        if (GameStageManager.GetInstance().GetGameStage(1, stage) is { numbStar: > 0 }) return;
        Run(Teach(stage == 1 ? [tap] : [upgrade, skill]));
    }

    /// <summary>The lesson that shows what the tip of a defeat has promised; none if a battle can't show it.</summary>
    BattleHint? LessonOf(DefeatTip tip) => tip switch
    {
        DefeatTip.Tap => tap,
        DefeatTip.UseSkills => skill,
        DefeatTip.LevelUp => spend,
        DefeatTip.UpgradeWeapon => sharpen,
        DefeatTip.Barriers or DefeatTip.UseItem or DefeatTip.Moonfall => item,
        _ => null
    };

    IEnumerator<Wait> Teach(BattleHint[] lessons)
    {
        foreach (var lesson in lessons)
        {
            yield return Wait.Seconds(Settles);
            yield return Wait.Until(() => lesson.CanBegin && IsFree);
            if (Hud is not { } hud) yield break;
            var shown = lesson.Copy(hud.Node);
            BattleDrawer.ShutAfter(shown);
            yield return Wait.Until(() => shown.IsGone);
        }
    }

    IEnumerator<Wait> ExplainSign(DueLesson lesson)
    {
        yield return Wait.Until(() => TutorialEnemySign.CanBegin && IsFree);
        if (Hud is { } hud) sign.Copy(hud.Node).Ended += () => lesson.IsLearnt = true;
    }

    /// <summary>Tells whether a lesson may begin now: one at a time, and never into a popup or an end.</summary>
    static bool IsFree => !Game.onTutorial && Battle is { IsFought: true };
}
