namespace Grimhold;

/// <summary>What the first two stages teach while they are not won. The next one has its lesson when the wall is in need.</summary>
public sealed class StageLessons : Component
{
    const float Settles = 5;

    /// <summary>Templates.</summary>
    public TutorialClickKillZombie tap;
    public TutorialUpgradeHero upgrade;
    public TutorialUsedSkillHero skill;
    public TutorialEnemySign sign;

    protected override void OnStarted()
    {
        if (Battle is not { isTutorial: false }) return;
        var explained = new TutorialEnemySign.Due();
        if (!explained.IsLearnt) Run(ExplainSign(explained));
        if (Game is not { gamePlayType: GamePlayType.Campain, curLevelSelect: { zoneID: 1, id: <= 2 and var stage } } || TutorialChain.Step > TutorialStep.FirstWin) return;
        if (GameStageManager.GetInstance().GetGameStage(1, stage) is { numbStar: > 0 }) return;
        Run(Teach(stage));
    }

    IEnumerator<Wait> Teach(int stage)
    {
        foreach (var lesson in stage == 1 ? (BattleHint[])[tap] : [upgrade, skill])
        {
            yield return Wait.Seconds(Settles);
            yield return Wait.Until(() => lesson.CanBegin && IsFree);
            if (Hud is not { } hud) yield break;
            var shown = lesson.Copy(hud.Node);
            yield return Wait.Until(() => shown.IsGone);
        }
    }

    IEnumerator<Wait> ExplainSign(DueLesson lesson)
    {
        yield return Wait.Until(() => TutorialEnemySign.CanBegin && IsFree);
        if (Hud is { } hud) sign.Copy(hud.Node).Ended += () => lesson.IsLearnt = true;
    }

    /// <summary>One at a time, and never into a popup or an end.</summary>
    static bool IsFree => !Game.onTutorial && Battle is { gameStatus: GameStatus.Play, _isSlowMotion: false };
}
