/*
 * Shows the result popup when a fight of the boss event ends.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public PopupController ShowPopupEndBoss() => ShowResult("PopupEndBossEvent");
}
