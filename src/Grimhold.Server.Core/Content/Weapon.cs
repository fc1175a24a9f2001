namespace Grimhold.Server;

/// <summary>Its damage is percent on that of its hero.</summary>
sealed record Weapon(int ItemID, string WeaponType, double MaxAtkRate, Evolution[] EvolutionList)
{
    public static readonly Weapon[] All = Content.Read<WeaponsFile>("GameItemsWeapon").ListItemModel;

    /// <summary>The passive that raises it, as the heroes' file spells it but for case.</summary>
    public string PassiveKind { get; } = WeaponType == "Pistol" ? "WeaponPisol" : $"Weapon{WeaponType}";

    sealed record WeaponsFile(Weapon[] ListItemModel);
}
