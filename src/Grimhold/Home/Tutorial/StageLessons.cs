namespace Grimhold;

/// The first stages teach one thing each, the first time that they are fought.
public sealed class StageLessons : Component
{
    const float Settles = 4;

    /// Templates.
    public TutorialClickKillZombie tap;
    public TutorialUpgradeHero upgrade;
    public TutorialUsedSkillHero skill;

    static GameDataManager Game => GameDataManager.GetInstance();

    protected override void OnStarted()
    {
        if (GamePlayController.instance is not { isTutorial: false }) return;
        if (Game is not { gamePlayType: GamePlayType.Campain, curLevelSelect: { zoneID: 1, id: <= 2 and var stage }, playerData.playerdata.Tutorial: <= 2 }) return;
        if (GameStageManager.GetInstance().GetGameStage(1, stage) is { numbStar: > 0 }) return;
        if (stage == 1) Run(Teach(tap, static () => TutorialClickKillZombie.Nearest is not null));
        else
        {
            Run(Teach(upgrade, static () => TutorialUpgradeHero.NextLevel is not null));
            Run(Teach(skill, static () => TutorialUsedSkillHero.ReadySkill is not null));
        }
    }

    IEnumerator<Wait> Teach(Lesson lesson, Func<bool> canTeach)
    {
        yield return Wait.Seconds(Settles);
        yield return Wait.Until(() => canTeach() && IsFree);
        if (BattleHud.instance is { } hud) lesson.Copy(hud.Node);
    }

    /// One at a time, and never into a popup or an end.
    static bool IsFree => !Game.onTutorial && GamePlayController.instance is { gameStatus: GameStatus.Play, _isSlowMotion: false };
}
