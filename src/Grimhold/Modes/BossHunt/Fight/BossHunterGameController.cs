namespace Grimhold;

/// <summary>Opens a hunt: draws the boss's skills, and presents him while the heroes take their places.</summary>
public sealed class BossHunterGameController : Component
{
    const float InfoComes = 3;

    public BossHuntHud hud;

    protected override void OnStarted()
    {
        var hunt = BossHunterManager.GetInstance();
        var boss = hunt.curBossHunter;
        BossHunterManager.Choose(boss, boss.curLevel);
        hunt.DrawSkills(boss);
        hud.Show(boss);
        CallLater(InfoComes, ShowBossInfo);
    }

    static void ShowBossInfo()
    {
        if (GamePlayController.instance is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.ShowPopupBossInfo();
    }
}
