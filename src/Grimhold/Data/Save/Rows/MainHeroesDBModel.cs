using SQLite;

namespace Grimhold;

/// <summary>The row of an owned main hero.</summary>
public sealed class MainHeroesDBModel : IGrows, IWearsItems, ILearnsSkills
{
    [PrimaryKey, Unique] public int charID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
    public int itemWeapon { get; set; }
    public int itemArmor { get; set; }
    public int itemArtifact { get; set; }
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }
    /// <summary>The hero's level in the endless mode.</summary>
    public int enlessLevel { get; set; }
    /// <summary>The hero's damage a second, as it was last shown in a battle.</summary>
    public double heroDPS { get; set; }
    /// <summary>The counterID of the pet that the hero carries, 0 for none.</summary>
    public int petID { get; set; }

    public Dictionary<int, SkillModel> listSkill { get; } = [];

    static readonly FieldCopy<MainHeroesDBModel> fields = new(nameof(heroDPS), nameof(petID), nameof(listSkill));

    /// <summary>
    /// Takes over the row of another hero, save for his pet, which carries its owner's number itself, and for what was last shown. For
    /// tools that make players.
    /// </summary>
    public void CopyFromOther(MainHeroesDBModel other) => fields.Copy(other, this);

    public void EquipItem(ItemModel? newItem, ItemModel? curItem)
    {
        this.Wear(newItem, curItem);
        Save.SaveMainHeroes(this);
    }
}
