namespace Grimhold;

/// <summary>
/// The lesson in a battle on a hero whose next level the player can pay; after a defeat on the one whom its tip has named.
/// </summary>
public sealed class TutorialUpgradeHero : BattleHint
{
    static CharacterModel? Hero => DefeatLessons.GetInstance().Shown.Hero;

    protected override Node? Target => Scene.All<HeroColumn>().Find(column => column.btnUpgrade.CanUse && column.Is(Hero))?.btnUpgrade.Node;
}
