using SQLite;

namespace Grimhold;

/// An owned main hero.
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
    /// The level in the endless mode.
    public int enlessLevel { get; set; }
    /// As last shown in a battle.
    public double heroDPS { get; set; }
    /// The counterID of the pet that the hero carries, 0 for none.
    public int petID { get; set; }

    /// The hero's skill records by their id.
    public readonly Dictionary<int, SkillModel> listSkill = [];

    public void EquipItem(ItemModel? newItem, ItemModel? curItem)
    {
        this.Wear(newItem, curItem);
        PlayerManager.GetInstance().SaveMainHeroes(this);
    }

    public void UnEquipItem(ItemModel? curItem) => EquipItem(null, curItem);

    /// All skills of the hero begin at level 1.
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

    /// Hands the stored levels to the hero's skills.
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

    /// Takes the levels of the skills back into the columns. The caller saves the row.
    public void SaveListSkill()
    {
        foreach (var skill in listSkill.Values)
            if (skill.skillID == 1) skill1Level = skill.level;
            else if (skill.skillID == 2) skill2Level = skill.level;
            else if (skill.skillID == 3) skill3Level = skill.level;
    }
}
