/*
 * Opens the PopupBattleSpin popup by its name through Show.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void showPopupLuckySpin() => Show("PopupBattleSpin");
}
