namespace Grimhold;

/// How heroes hold their weapons, wherever they are shown.
public static class HeroWeapon
{
    /// The kind of weapon, as clips and effects call it.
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

    /// Puts a weapon into a hero's hand; without one, the one he is known for.
    public static void Equip(this Figure figure, ItemModel? weapon, CharacterModel? hero)
    {
        weapon ??= DefaultOf(hero);
        figure.Hold(weapon.sprItem!.Name, Word(weapon.weaponType));
    }

    /// The definition of the weapon that a hero is known for.
    public static ItemModel DefaultOf(CharacterModel? hero)
    {
        var picture = GamePrefabsManager.instance.GetWeaponDefault(hero);
        return GameDataManager.GetInstance().lisItemWeaponModel.listItemModel.Find(item => item.sprItem?.Name == picture.Name)!;
    }
}
