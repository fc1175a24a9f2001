/*
 * Opens the popup of hero cards, as it comes or turned to its sale page.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    const string HeroCards = "PopupSystemsExchangeHeroCard";

    public void ShowPopupExchangeHeroCard() => Open<HeroCardPages>(HeroCards);

    public void ShowPopupHeroCardSale() => Open<HeroCardPages>(HeroCards)?.btnSalePage.Value = true;
}
