/*
 * Describes a hero's passive and decides which weapons it raises. CharacterModel walks its
 * listPassive, asks Raises for the weapon's type and takes the first AValue1 above 0. ItemModel
 * then adds that percent to damage and attack rate: 40 damage with an AValue1 of 25 becomes 50.
 */
namespace Grimhold;

public class CharacterPassive
{
    public enum PasiveActiveType { Always, AfterXShootTurn, CastleHP }

    public int Id;
    public PasiveActiveType ActiveType;
    /// <summary>How many shots, or how much of the castle's health, set the passive off.</summary>
    public int ValueToActive;
    public float BaseHeroDamagePercent;
    public AdditionPassiveEffect AdditionEffect = new();
    [Names("picture")] public string spritePath = "";
    [Names("term")] public string passiveDes = "";
}

public enum AdditionAttackEffect
{
    /// <summary>
    /// The order differs from WeaponType: WeaponSniper is 3 here, but Sniper is 4 there. Convert by
    /// name, not by number.
    /// </summary>
    None, WeaponPisol, WeaponSMG, WeaponSniper, WeaponShotGun, WeaponMissile, WeaponAssault, WeaponScifi
}

public class AdditionPassiveEffect
{
    public AdditionAttackEffect Type;
    /// <summary>The percent by which the passive raises a value.</summary>
    public float AValue1;
    public float AValue2, AValue3;

    /// <summary>
    /// The switch binds tighter than ==, so Type is first turned into a WeaponType and then
    /// compared. None becomes -1, which no named weapon type has, so it raises nothing.
    /// </summary>
    public bool Raises(WeaponType weapon) => weapon == Type switch
    {
        AdditionAttackEffect.WeaponPisol => WeaponType.Pistol,
        AdditionAttackEffect.WeaponSMG => WeaponType.Smg,
        AdditionAttackEffect.WeaponSniper => WeaponType.Sniper,
        AdditionAttackEffect.WeaponShotGun => WeaponType.ShotGun,
        AdditionAttackEffect.WeaponMissile => WeaponType.Missile,
        AdditionAttackEffect.WeaponAssault => WeaponType.Assault,
        AdditionAttackEffect.WeaponScifi => WeaponType.Scifi,
        _ => (WeaponType)(-1)
    };

    /// <summary>The text key of the passive's effect; its text takes AValue1.</summary>
    public string GetPassiveLangKey() => Type switch
    {
        AdditionAttackEffect.WeaponPisol => "hero_passive_pisol",
        AdditionAttackEffect.WeaponSMG => "hero_passive_smg",
        AdditionAttackEffect.WeaponSniper => "hero_passive_sniper",
        AdditionAttackEffect.WeaponShotGun => "hero_passive_shotgun",
        AdditionAttackEffect.WeaponMissile => "hero_passive_missile",
        AdditionAttackEffect.WeaponAssault => "hero_passive_assault",
        AdditionAttackEffect.WeaponScifi => "hero_passive_scifi",
        _ => ""
    };
}
