namespace Grimhold;

/// <summary>A pet that the player owns.</summary>
public class PetModel
{
    public CharacterModel characterModel = null!;
    public PetDBModel petDBModel = null!;

    // ----- what it does itself

    public float GetPetAtk() => Value(row => row.atkRate, growth => growth.atkRate);
    public double GetPetDgm() => Value(row => row.damage, growth => growth.damage);
    public double GetPetHP() => Value(row => row.blood, growth => growth.blood);
    public double GetPetCP() => Math.Round(GetPetDgm() * GetPetAtk());

    float Value(Func<EvolutionLevel, float> value, Func<LevelUpCharacter, float> growth)
    {
        if (characterModel is null) return 0;
        if (characterModel.evolutionLevel < 1) characterModel.evolutionLevel = 1;
        var row = characterModel.CurrentEvolution;
        row.level = characterModel.level;
        return value(row) + growth(row._levelUpModel) * (row.level - 1);
    }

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
