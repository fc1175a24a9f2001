/*
 * Opens the evolution popup with the ally as target, unless he is complete.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupAlliesEvolution(CharacterModel ally) => Open<AlliesEvolutionControl>("PopupAlliesEvolution")?.SelectHero(ally);
}
