namespace Grimhold;

/// <summary>The tip of a defeat has led to the page of somebody who can grow.</summary>
sealed class AdvisedHero : HomeStep
{
    public override void Run()
    {
        var lessons = DefeatLessons.GetInstance();
        if (lessons.Hero is { } hero && HomeController.instance?.curHomeTab == HomeTab.Heroes) HeroHomeTab.instance?.ShowHero(hero);
        lessons.Hero = null;
    }
}
