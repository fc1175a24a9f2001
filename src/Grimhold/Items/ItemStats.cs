using System.Globalization;

namespace Grimhold;

/// <summary>The things that an item can be good at, in the order in which screens tell them.</summary>
public enum GameStatType
{
    Damage, FirRate, Crit, Range, Capcity, CritDamage, Armor, Blood, DamagePercent, ArmorPercent, RatePercent, BloodPercent, CritPercent,
    Regain, Slow, Stun, Knockback, Dps
}

/// <summary>The stats of items: their values, names and pictures.</summary>
public static class ItemStats
{
    /// <summary>How a stat is shown: its term, its picture, and how the number is written.</summary>
    public readonly record struct Face(string Term, string Picture, string Shown = "{0}");

    public static Face FaceOf(GameStatType stat) => stat switch
    {
        GameStatType.Damage => new("damage", "ui/stat_damage", "+{0}%"),
        GameStatType.FirRate => new("fire_rate", "ui/stat_rate"),
        GameStatType.Crit => new("crit", "ui/stat_crit", "{0}%"),
        GameStatType.Range => new("range", "ui/stat_range", "+{0}"),
        GameStatType.Capcity => new("magazine", "ui/stat_magazine"),
        GameStatType.CritDamage => new("crit_bulf_percent", "ui/stat_crit_damage"),
        GameStatType.Armor => new("armor", "ui/stat_armor"),
        GameStatType.Blood => new("blood", "ui/icon_heart"),
        GameStatType.DamagePercent => new("damage", "ui/stat_damage", "+{0}%"),
        GameStatType.ArmorPercent => new("armor", "ui/stat_armor", "+{0}%"),
        GameStatType.RatePercent => new("fire_rate", "ui/stat_rate", "+{0}%"),
        GameStatType.BloodPercent => new("blood", "ui/icon_heart", "+{0}%"),
        GameStatType.CritPercent => new("crit", "ui/stat_crit", "+{0}%"),
        GameStatType.Regain => new("regain", "ui/stat_regen"),
        GameStatType.Slow => new("slow", "ui/stat_slow", "{0}%"),
        GameStatType.Stun => new("stun", "ui/stat_stun"),
        GameStatType.Knockback => new("knockback", "ui/stat_push"),
        _ => new("dps", "ui/stat_dps")
    };

    public static float Value(ItemModel item, GameStatType stat, int level) => stat switch
    {
        GameStatType.Damage => item.GetItemDamage(level),
        GameStatType.FirRate => item.GetItemAtkRate(level),
        GameStatType.Crit => item.crit + item.lvUpCrit * (Math.Min(level, item.maxLevelUpgrade) - 1), // as heroes count it
        GameStatType.Range => item.GetItemRange(level),
        GameStatType.Capcity => item.GetItemCapcity(),
        GameStatType.CritDamage => item.GetItemCrit(level),
        GameStatType.Armor => item.GetItemArmorBulf(level),
        GameStatType.Blood => item.GetItemBloodBulf(level),
        GameStatType.DamagePercent => item.GetItemDamagePecentBulf(level),
        GameStatType.ArmorPercent => item.GetItemArmorBulfPecent(level),
        GameStatType.RatePercent => item.GetItemAtkRatePecentBulf(level),
        GameStatType.BloodPercent => item.GetItemBloodBulfPecent(level),
        GameStatType.CritPercent => item.GetItemCritBulf(level),
        GameStatType.Regain => item.GetItemRegain(level),
        GameStatType.Slow => item.GetItemSlow(level),
        GameStatType.Stun => item.GetItemStun(level),
        GameStatType.Knockback => item.GetItemFailBack(level),
        _ => item.GetItemDps(level)
    };

    public static float Value(ItemModel item, GameStatType stat) => Value(item, stat, item.level);

    /// <summary>The highest level of an item. Weapons rise as far as their rank allows, everything else as far as its kind does.</summary>
    public static int MaxLevel(ItemModel item) => item.itemType == ItemType.Weapon ? Evolution(item).maxLevel : item.maxLevelUpgrade;

    /// <summary>The values of the evolution that an item has reached.</summary>
    public static EvolutionLevel Evolution(ItemModel item) =>
        item.evolutionList[Math.Clamp(item.evolutionLevel, 1, item.evolutionList.Count) - 1];

    /// <summary>
    /// The stats that an item has, or the one with which it is compared. Weapons always tell their damage, armour begins with its
    /// protection.
    /// </summary>
    public static IEnumerable<GameStatType> Of(ItemModel item, ItemModel? compare) => Enum.GetValues<GameStatType>()
        .Where(stat => stat == GameStatType.Damage && item.itemType == ItemType.Weapon || Value(item, stat) > 0
            || compare is not null && Value(compare, stat) > 0)
        .OrderByDescending(stat => item.itemType == ItemType.Armor && stat is GameStatType.Armor or GameStatType.Blood);

    /// <summary>Writes the value of a stat: "+12.5%", and a dash for what an item doesn't have.</summary>
    public static string Text(GameStatType stat, float value) =>
        value > 0 || stat == GameStatType.Damage ? string.Format(FaceOf(stat).Shown, Number(value)) : "–";

    public static string Number(float value) =>
        value < 100 ? value.ToString("0.##", CultureInfo.InvariantCulture) : OstrelHelper.FormatGameMoney(value);

    /// <summary>An image of an item at another level or rank, which nobody owns.</summary>
    public static ItemModel Preview(ItemModel item, int level, int evolution)
    {
        var copy = new ItemModel();
        copy.CopyFromOther(item);
        copy.level = level;
        copy.evolutionLevel = evolution;
        copy.counterID = 0;
        copy.equip = 0;
        copy.numb = 1;
        copy.isTest = true;
        return copy;
    }
}
