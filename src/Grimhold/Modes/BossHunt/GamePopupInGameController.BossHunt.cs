namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public PopupController? ShowPopupWinBoss() => ShowWin("PopupWinBossHunter");
    public PopupController? ShowPopupLoseBoss() => ShowResult("PopupLoseBossHunter");
}
