namespace Grimhold;

/// <summary>The lesson in a battle on a hero whose next level the player can pay.</summary>
public sealed class TutorialUpgradeHero : BattleHint
{
    protected override Node? Target => Scene.All<HeroColumn>().Find(hero => hero.btnUpgrade.CanUse)?.btnUpgrade.Node;
}
