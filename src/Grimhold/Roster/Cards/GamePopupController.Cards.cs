namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupExchangeHeroCard() => Open<PopupExchangeHeroCardUI>("PopupSystemsExchangeHeroCard");
}
