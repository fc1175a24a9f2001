namespace Grimhold;

public sealed partial class MainController
{
    public const string MoneyShop = "PopupSystemsMoneyNew";

    public void ShowPopupMoney() => PopupManager.Open(MoneyShop);
    public void ShowPopupExchangeGem() => PopupManager.Open("PopupSystemsChangeGem");
}
