namespace Grimhold.Server;

/// <summary>A weapon, whose damage is percent on that of its hero.</summary>
sealed record Weapon(int ItemID, string WeaponType, double MaxAtkRate, Evolution[] EvolutionList)
{
    public static readonly Weapon[] All = Content.Read<WeaponsFile>("GameItemsWeapon").ListItemModel;

    /// <summary>The name of the passive that raises the weapon, as the heroes' file spells it but for case.</summary>
    public string PassiveKind { get; } = WeaponType == "Pistol" ? "WeaponPisol" : $"Weapon{WeaponType}";

    sealed record WeaponsFile(Weapon[] ListItemModel);
}
