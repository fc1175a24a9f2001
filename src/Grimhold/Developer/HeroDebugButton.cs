namespace Grimhold;

/// <summary>The button that opens the levels of the hero or ally on whose screen it lies. It is there for developers only.</summary>
public sealed class HeroDebugButton : Component
{
    protected override void OnCreated() => Node.IsOn = Cheats.AreOn && Node.GetAbove<DebugHeroCell>() is null;

    public void ShowHeroDebug()
    {
        if (Node.GetAbove<HeroUIController>() is { curHero: { } hero } screen) Main.ShowHeroDebug(hero, screen.SetHeroData);
        else if (Node.GetAbove<HeroSupportDetailUI>() is { curHero: { } ally } panel)
            Main.ShowHeroDebug(ally, changed => panel.SetHeroData(changed));
    }
}
