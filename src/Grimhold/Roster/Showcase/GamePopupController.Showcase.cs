/*
 * Opens the hero showcase, which fills itself when it is enabled.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupHeroShowcase() => Open<HomeListHeroUI>("PopupHeroShowcase");
}
