/*
 * Opens the two exchange popups by name through PopupManager, keeping no state.
 */
namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupMoney() => PopupManager.Open("PopupSystemsMoneyNew");
    public void ShowPopupExchangeGem() => PopupManager.Open("PopupSystemsChangeGem");
}
