namespace Grimhold;

/// <summary>Opens a hunt: presents the boss while the heroes take their places.</summary>
public sealed class BossHunterGameController : Component
{
    const float InfoComes = 3;

    protected override void OnStarted() => CallLater(InfoComes, ShowBossInfo);

    static void ShowBossInfo()
    {
        if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.ShowPopupBossInfo();
    }
}
