namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Greets a hero in the whole window, and allies and pets in one smaller popup. Nobody to greet opens none.</summary>
    public void ShowPopupJoining(List<CharacterModel> newcomers)
    {
        if (newcomers.Count == 0) return;
        bool isHero = Profile.listMainCharacter.listCharacters.Contains(newcomers[0]);
        Open<JoiningUI>(isHero ? "PopupHeroJoins" : "PopupFriendsJoin").Greet(newcomers);
    }
}
