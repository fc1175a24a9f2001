namespace Grimhold;

/// A hero whose next level the player can pay.
public sealed class TutorialUpgradeHero : BattleHint
{
    public static Node? NextLevel => Scene.All<HeroColumn>().Find(hero => hero.btnUpgrade.CanUse)?.btnUpgrade.Node;

    protected override Node? Target => NextLevel;
}
