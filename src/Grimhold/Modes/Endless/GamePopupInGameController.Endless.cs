/*
 * Shows the road's popups during play, each by its name alone, with nothing handed back to the
 * caller.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupEndlessPoint() => Show("PopupEndlessPoint");
    public void ShowPopupSkipLevel() => Show("PopupSkipLevel");
    public void ShowPopupPrestige() => Show(PrestigeInfoUI.Popup);
    public void showPopupLuckySpin() => Show("PopupLuckyLootBox");
}
