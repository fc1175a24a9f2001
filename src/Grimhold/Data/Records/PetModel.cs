namespace Grimhold;

/// <summary>A pet that the player owns.</summary>
public class PetModel
{
    public CharacterModel characterModel = null!;
    public PetDBModel petDBModel = null!;

    EvolutionLevel Row()
    {
        if (characterModel.evolutionLevel < 1) characterModel.evolutionLevel = 1;
        var row = characterModel.CurrentEvolution;
        row.level = characterModel.level;
        return row;
    }

    // ----- what it does itself

    public float GetPetAtk() => characterModel is null ? 0 : Row() is var row ? row.atkRate + row._levelUpModel.atkRate * (row.level - 1) : 0;
    public double GetPetDgm() => characterModel is null ? 0 : Row() is var row ? row.damage + row._levelUpModel.damage * (row.level - 1) : 0;
    public double GetPetHP() => characterModel is null ? 0 : Row() is var row ? row.blood + row._levelUpModel.blood * (row.level - 1) : 0;
    public double GetPetCP() => Math.Round(GetPetDgm() * GetPetAtk());

    // ----- percents that it gives its hero

    public float GetDamageBuff() => Factor * Skill().GetSkillDamageBulf();
    public float GetArmorBuff() => Factor * Skill().GetSkillArmorBulf();
    public float GetHPBuff() => Factor * Skill().GetSkillBloodBulf();
    public float GetAtkBuff() => Factor * Skill().GetSkillRateBulf();

    /// <summary>1, 1.5, 3, 4.5 …</summary>
    float Factor => petDBModel.evolutionLevel > 1 ? (petDBModel.evolutionLevel - 1) * 1.5f : 1;

    SkillModel Skill()
    {
        var skill = characterModel.skillList[0];
        skill.level = petDBModel.level;
        return skill;
    }

    public void CopyFromOther(PetModel other)
    {
        characterModel = new();
        characterModel.CopyDataFromOtherChar(other.characterModel);
        petDBModel = new();
        petDBModel.CopyFromOther(other.petDBModel);
    }
}
