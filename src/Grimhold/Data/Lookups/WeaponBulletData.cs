namespace Grimhold;

/// <summary>What flies from each weapon, and what flashes at its muzzle.</summary>
[DataFile("WeaponBulletData")]
public class WeaponBulletData
{
    public List<WeaponBullet> listBullet = [];

    WeaponBullet? Row(int weaponID)
    {
        foreach (var row in listBullet)
            if (row.weponID == weaponID) return row;
        return null;
    }

    public Node? GetGameObjectByID(int weaponID) => Row(weaponID) is { } row ? Templates.Get(row.weaponPrefabs) : null;
    public Node? GetWeaponFire(int weaponID) => Row(weaponID) is { } row ? Templates.Get(row.weaponFire) : null;
}

public class WeaponBullet
{
    public int weponID;
    /// <summary>The templates of the shot and of the flash at the muzzle.</summary>
    [Names("template")] public string weaponPrefabs = "", weaponFire = "";
}
