using System.Globalization;
using SQLite;

namespace Grimhold;

/// <summary>The row of an owned ally. Several can be of one kind.</summary>
public sealed class AllyHeroesDBModel : IGrows, IWearsItems
{
    [PrimaryKey] public int indexHero { get; set; }
    /// <summary>The id of the ally's definition.</summary>
    public int charID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
    public string? items { get; set; }
    /// <summary>The level of the ally's skill, "1" at first.</summary>
    public string? skillLevel { get; set; }
    public int itemWeapon { get; set; }
    public int itemArmor { get; set; }
    public int itemArtifact { get; set; }
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }

    public int SkillLevel() =>
        int.TryParse(skillLevel, NumberStyles.None, CultureInfo.InvariantCulture, out int level) ? Math.Max(level, 1) : 1;

    public void EquipItem(ItemModel? newItem, ItemModel? curItem)
    {
        this.Wear(newItem, curItem);
        Save.SaveAllyHeroes(this);
    }
}
