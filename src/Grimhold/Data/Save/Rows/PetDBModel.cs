using SQLite;

namespace Grimhold;

/// <summary>The row of an owned pet.</summary>
public sealed class PetDBModel : IGrows, IWearsItems, ILearnsSkills
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    /// <summary>The id of the pet's definition.</summary>
    public int petID { get; set; }
    /// <summary>The charID of the hero that carries it, 0 for none.</summary>
    public int heroOwnerID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
    public int itemWeapon { get; set; }
    public int itemArmor { get; set; }
    public int itemArtifact { get; set; }
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }
    public int enlessLevel { get; set; }
    public double heroDPS { get; set; }

    public Dictionary<int, SkillModel> listSkill { get; } = [];

    /// <summary>Puts an item on the pet or takes it off. The caller saves the row.</summary>
    public void EquipItem(ItemModel? newItem, ItemModel? curItem) => this.Wear(newItem, curItem);

    /// <summary>Takes over the row of another pet, all but the counterID.</summary>
    public void CopyFromOther(PetDBModel other)
    {
        petID = other.petID;
        heroOwnerID = other.heroOwnerID;
        level = other.level;
        evolutionLevel = other.evolutionLevel;
        itemWeapon = other.itemWeapon;
        itemArmor = other.itemArmor;
        itemArtifact = other.itemArtifact;
        skill1Level = other.skill1Level;
        skill2Level = other.skill2Level;
        skill3Level = other.skill3Level;
        enlessLevel = other.enlessLevel;
        heroDPS = other.heroDPS;
    }
}
