namespace Grimhold;

public sealed partial class MainController
{
    public void ShowCheatPanel() => PopupManager.OpenKept("CheatCanvas");

    /// <param name="saved">Hears of the hero whose levels were written.</param>
    public void ShowHeroDebug(CharacterModel hero, Action<CharacterModel> saved) =>
        PopupManager.Open("PopupHeroDebug").Node.GetBelow<HeroDebugInfo>()!.SetHeroData(hero, saved);
}
