namespace Grimhold;

/// <summary>Opens the page of a hero who can grow, when the tip of a defeat has led there.</summary>
sealed class AdvisedHero : HomeStep
{
    public override void Run()
    {
        var lessons = DefeatLessons.GetInstance();
        if (lessons.Hero is { isSupport: false } hero && HomeController.instance?.curHomeTab == HomeTab.Heroes)
            HeroHomeTab.instance?.ShowHero(hero);
        lessons.Hero = null;
    }
}
