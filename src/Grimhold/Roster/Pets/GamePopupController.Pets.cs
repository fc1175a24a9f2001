/*
 * Opens the two pet popups and hands each its subject, if Open returns one.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupChangePet(CharacterModel hero) => Open<ChangePetUI>("PopupChangePet")?.ShowPetUI(hero);
    public void ShowPopupPetFusion(PetModel pet) => Open<PopupPetFusion>("PopupSystemPetFusion")?.SetPetFusion(pet);
}
