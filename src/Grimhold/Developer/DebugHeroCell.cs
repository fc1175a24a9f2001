namespace Grimhold;

/// <summary>A hero's screen or an ally's panel, with the levels below.</summary>
public sealed class DebugHeroCell : Component
{
    [Optional] public HeroUIController? heroUI;
    [Optional] public HeroSupportDetailUI? allyUI;
    public HeroDebugInfo heroDebugInfo;

    /// <summary>What they wear is changed at home.</summary>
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
