namespace Grimhold;

/// <summary>Tells how heroes hold their weapons, wherever they are shown.</summary>
public static class HeroWeapon
{
    /// <summary>The name that clips and effects have for a kind of weapon.</summary>
    public static string Word(WeaponType type) => type switch
    {
        WeaponType.Smg => "repeater",
        WeaponType.ShotGun => "blunderbuss",
        WeaponType.Assault => "bow",
        WeaponType.Sniper => "musket",
        WeaponType.Missile => "firework",
        WeaponType.Scifi => "wand",
        _ => "crossbow"
    };

    /// <summary>Puts a weapon into a hero's hand; without one, the one he is known for.</summary>
    public static void Equip(this Figure figure, ItemModel? weapon, CharacterModel? hero)
    {
        weapon ??= DefaultOf(hero);
        figure.Hold(weapon.sprItem!.Name, Word(weapon.weaponType));
    }

    /// <summary>The definition of the weapon that a hero is known for.</summary>
    public static ItemModel DefaultOf(CharacterModel? hero)
    {
        var picture = GamePrefabsManager.instance.GetWeaponDefault(hero);
        return Game.lisItemWeaponModel.listItemModel.Find(item => item.sprItem?.Name == picture.Name)!;
    }
}
