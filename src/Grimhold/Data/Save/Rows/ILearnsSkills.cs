namespace Grimhold;

/// <summary>A hero's or pet's row, which keeps the levels of the skills 1 to 3.</summary>
public interface ILearnsSkills
{
    int skill1Level { get; set; }
    int skill2Level { get; set; }
    int skill3Level { get; set; }

    /// <summary>The skill records of the hero or pet, by their id.</summary>
    Dictionary<int, SkillModel> listSkill { get; }
}

static class Learning
{
    /// <summary>Lets all skills of the hero begin at level 1.</summary>
    public static void SetListSkill(this ILearnsSkills row, CharacterModel hero)
    {
        row.listSkill.Clear();
        foreach (var skill in hero.skillList)
        {
            skill.level = 1;
            row.listSkill[skill.skillID] = skill;
        }
        row.SaveListSkill();
    }

    /// <summary>Hands the stored levels to the hero's skills.</summary>
    public static void GetListSkill(this ILearnsSkills row, CharacterModel hero)
    {
        row.listSkill.Clear();
        foreach (var skill in hero.skillList)
        {
            if (skill.skillID is < 1 or > 3) continue;
            skill.level = skill.skillID switch { 1 => row.skill1Level, 2 => row.skill2Level, _ => row.skill3Level };
            row.listSkill[skill.skillID] = skill;
        }
    }

    /// <summary>Takes the levels of the skills back into the columns. The caller saves the row.</summary>
    public static void SaveListSkill(this ILearnsSkills row)
    {
        foreach (var skill in row.listSkill.Values)
            if (skill.skillID == 1) row.skill1Level = skill.level;
            else if (skill.skillID == 2) row.skill2Level = skill.level;
            else if (skill.skillID == 3) row.skill3Level = skill.level;
    }
}
