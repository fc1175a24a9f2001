namespace Grimhold;

/// <summary>
/// The lesson in a battle on a weapon whose next level the player can pay; after a defeat on that of the hero whom its tip has named. While
/// the drawer or its tab is shut, it points at these.
/// </summary>
public sealed class TutorialSharpenWeapon : BattleHint
{
    static CharacterModel? Hero => DefeatLessons.GetInstance().Shown.Hero;
    static WeaponInGameUI? Weapon =>
        Hud?.listWeaponInGame.Find(row => row.CanUpgrade && (Hero is null || row.curHero?.charID == Hero.charID));

    protected override Node? Target
    {
        get
        {
            if (Weapon is not { } weapon) return null;
            if (weapon.Node.IsActive) return weapon.btnUpgrade.Node;
            return BattleDrawer.instance is { } drawer ? BattleDrawer.WayTo(drawer.btnWeapons) : null;
        }
    }

    /// <summary>Counts a press on the weapon's button; it may also have been on the drawer's arrow or the tab.</summary>
    protected override void OnPressed()
    {
        if (Weapon is { Node.IsActive: true }) base.OnPressed();
    }
}
