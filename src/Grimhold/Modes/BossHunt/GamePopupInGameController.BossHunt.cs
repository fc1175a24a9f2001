namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public PopupController? ShowPopupWinBoss() => ShowWin("PopupWinBossHunter");
    PopupController? ShowPopupLoseBoss() => ShowResult("PopupLoseBossHunter");
}
