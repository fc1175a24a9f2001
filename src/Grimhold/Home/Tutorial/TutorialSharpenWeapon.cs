namespace Grimhold;

/// <summary>A weapon whose next level the player can pay: through the drawer and its tab, if they are shut.</summary>
public sealed class TutorialSharpenWeapon : BattleHint
{
    static WeaponInGameUI? Weapon => Hud?.listWeaponInGame.Find(row => row.CanUpgrade);

    protected override Node? Target
    {
        get
        {
            if (Weapon is not { } weapon) return null;
            if (weapon.Node.IsActive) return weapon.btnUpgrade.Node;
            return BattleDrawer.instance is { } drawer ? BattleDrawer.WayTo(drawer.btnWeapons) : null;
        }
    }

    /// <summary>It may have been the drawer's arrow or the tab.</summary>
    protected override void OnPressed()
    {
        if (Weapon is { Node.IsActive: true }) base.OnPressed();
    }
}
