namespace Grimhold;

/// <summary>Opens a hunt: the boss chooses his skills, and is presented with them while the heroes take their places.</summary>
public sealed class BossHunterGameController : Component
{
    const float InfoComes = 3;

    protected override void OnStarted()
    {
        var hunt = BossHunterManager.GetInstance();
        BossHunterManager.Choose(hunt.curBossHunter, hunt.curBossHunter.curLevel);
        hunt.DrawSkills(hunt.curBossHunter);
        CallLater(InfoComes, ShowBossInfo);
    }

    static void ShowBossInfo()
    {
        if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.ShowPopupBossInfo();
    }
}
