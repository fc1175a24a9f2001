namespace Grimhold;

/// <summary>The cell of a hero's screen or an ally's panel, with the levels below.</summary>
public sealed class DebugHeroCell : Component
{
    public HeroUIController? heroUI;
    public HeroSupportDetailUI? allyUI;
    public HeroDebugInfo heroDebugInfo;

    /// <summary>Takes the buttons for equipment away: what heroes wear is changed at home.</summary>
    protected override void OnCreated()
    {
        heroUI?.equipment.Add<CanvasGroup>().TakesPointer = false;
    }

    public void SetHeroData(CharacterModel hero)
    {
        Show(hero);
        heroDebugInfo.SetHeroData(hero, Show);
    }

    void Show(CharacterModel hero)
    {
        heroUI?.SetHeroData(hero);
        allyUI?.SetHeroData(hero);
    }
}
