using SQLite;

namespace Grimhold;

/// <summary>An owned main hero.</summary>
public sealed class MainHeroesDBModel : IWearsItems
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
    /// <summary>The level in the endless mode.</summary>
    public int enlessLevel { get; set; }
    /// <summary>As last shown in a battle.</summary>
    public double heroDPS { get; set; }
    /// <summary>The counterID of the pet that the hero carries, 0 for none.</summary>
    public int petID { get; set; }

    /// <summary>The hero's skill records by their id.</summary>
    public readonly Dictionary<int, SkillModel> listSkill = [];

    public void EquipItem(ItemModel? newItem, ItemModel? curItem)
    {
        this.Wear(newItem, curItem);
        Save.SaveMainHeroes(this);
    }

    /// <summary>All skills of the hero begin at level 1.</summary>
    public void SetListSkill(CharacterModel hero)
    {
        listSkill.Clear();
        foreach (var skill in hero.skillList)
        {
            skill.level = 1;
            listSkill[skill.skillID] = skill;
        }
        SaveListSkill();
    }

    /// <summary>Hands the stored levels to the hero's skills.</summary>
    public void GetListSkill(CharacterModel hero)
    {
        listSkill.Clear();
        foreach (var skill in hero.skillList)
        {
            if (skill.skillID is < 1 or > 3) continue;
            skill.level = skill.skillID switch { 1 => skill1Level, 2 => skill2Level, _ => skill3Level };
            listSkill[skill.skillID] = skill;
        }
    }

    /// <summary>Takes the levels of the skills back into the columns. The caller saves the row.</summary>
    public void SaveListSkill()
    {
        foreach (var skill in listSkill.Values)
            if (skill.skillID == 1) skill1Level = skill.level;
            else if (skill.skillID == 2) skill2Level = skill.level;
            else if (skill.skillID == 3) skill3Level = skill.level;
    }
}
