namespace Grimhold;

public enum ReSearchSkillType
{
    Gold, BaseDamage, Pistol, Smg, Shotgun, Assault, Sniper, Scifi, HeadShot, Missile, Token, CityTax,
    ReasearchPointPrestige, HeroCostUpgrade, BossChangeIncrease, AttackSpeed, EndlessDieTime, EndlessProtectTime,
    EndlessSkipLevel, NoThing
}

/// <summary>The ways in which the price of a perk grows: by triangular numbers, by 7 percent, or twofold.</summary>
public enum PerkUpgradeType { G1, G2, G3 }

/// <summary>A research perk: as defined, or as the player owns it.</summary>
public class ReSearchSkillModel
{
    public int skillID;
    [Names("term")] public string name = "", description = "";
    public ReSearchSkillType skillType;
    public Sprite? sprItem;
    public int curLevel;
    public float percentUp, percentUpUpgrade;
    public int reSearchPointUpgrade;
    /// <summary>The perk's highest level; 0 or less if it has none.</summary>
    public int maxLevel;
    public PerkUpgradeType upgradeType;

    static readonly FieldCopy<ReSearchSkillModel> fields = new(nameof(curLevel));

    public void CopyFromOther(ReSearchSkillModel other) => fields.Copy(other, this);

    /// <summary>The percent by which the perk raises its value at its present level.</summary>
    public float Value => percentUp + percentUpUpgrade * (curLevel - 1);

    /// <summary>The kind of perk that raises this weapon.</summary>
    public static ReSearchSkillType TypeFor(ItemModel item) => item.weaponType switch
    {
        WeaponType.Pistol => ReSearchSkillType.Pistol,
        WeaponType.Smg => ReSearchSkillType.Smg,
        WeaponType.ShotGun => ReSearchSkillType.Shotgun,
        WeaponType.Assault => ReSearchSkillType.Assault,
        WeaponType.Sniper => ReSearchSkillType.Sniper,
        WeaponType.Missile => ReSearchSkillType.Missile,
        WeaponType.Scifi => ReSearchSkillType.Scifi,
        _ => ReSearchSkillType.NoThing
    };

    /// <summary>The damage of a weapon with this perk. A level out of range is set right first.</summary>
    public float RaiseWeapon(float damage)
    {
        curLevel = Math.Clamp(curLevel, 1, maxLevel > 0 ? maxLevel : int.MaxValue);
        return damage + Value * damage / 100;
    }

    /// <summary>Research points for the step from a level to the next; -1 stands for the present level.</summary>
    public double GetRPUpgrade(int level = -1)
    {
        if (level == -1) level = curLevel;
        return upgradeType switch
        {
            PerkUpgradeType.G1 => level * (double)reSearchPointUpgrade * (level + 1) * 0.5,
            PerkUpgradeType.G2 => (float)Math.Pow(1.07f, level - 1) * reSearchPointUpgrade,
            _ => Math.Pow(2, level - 1) * reSearchPointUpgrade
        };
    }
}
