/*
 * Opens the popup of the hunted boss by passing its name to Show.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupBossInfo() => Show("PopupBossInfo");
}
