/*
 * Opens popups by name through PopupManager; the description goes through OpenKept, the others
 * through Open.
 */
namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupEndless() => PopupManager.OpenKept("PopupEndlessDescription");
    public void ShowPopupOfflineTokens() => PopupManager.Open("PopupOfflineTokens");
    public void ShowPopupSafeMode() => PopupManager.Open("PopupSaveBattery");
}
