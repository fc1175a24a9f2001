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
        var row = characterModel.CurrentEvolution;
        return value(row) + growth(row._levelUpModel) * (characterModel.level - 1);
    }

    // ----- percents that it gives its hero

    public float GetDamageBuff() => Buff(Skill.inreaseDamage, Skill.lvUpInCreaseDamage);
    public float GetArmorBuff() => Buff(Skill.armorBulf, Skill.lvUpArmorBulf);
    public float GetHPBuff() => Buff(Skill.bloodBulf, Skill.lvUpBloodBulf);
    public float GetAtkBuff() => Buff(Skill.atkRate, Skill.lvUpAtkRate);

    /// <summary>How many times as strong the pet is at its evolution as at the first: 1, 1.5, 3, 4.5 and so on.</summary>
    float Factor => petDBModel.evolutionLevel > 1 ? (petDBModel.evolutionLevel - 1) * 1.5f : 1;

    /// <summary>The pet's skill. All pets of a kind share it; it grows with the pet's own level.</summary>
    SkillModel Skill => characterModel.skillList[0];

    float Buff(float value, float growth) => Factor * (value + growth * (Math.Max(petDBModel.level, 1) - 1));

    public void CopyFromOther(PetModel other)
    {
        characterModel = new();
        characterModel.CopyDataFromOtherChar(other.characterModel);
        petDBModel = new();
        petDBModel.CopyFromOther(other.petDBModel);
        characterModel.Join(petDBModel);
    }
}
