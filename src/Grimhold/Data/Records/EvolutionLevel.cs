namespace Grimhold;

/// <summary>One evolution of a hero, ally, pet, item or cannon: its values at level 1 and what each further level adds.</summary>
public class EvolutionLevel
{
    [Names("term")] public string name = "", description = "";
    /// <summary>Has no effect: whoever is at this evolution has a level of his own.</summary>
    public int level;
    public int maxLevel;
    public int evolutionID;
    public long goldEvolution;
    public int gemEvolution;
    /// <summary>The bases from which the price of one level is reckoned.</summary>
    public long goldLvUp;
    public int gemLvUp;
    /// <summary>The hero cards that the step up to this evolution costs.</summary>
    public int numbCardEvolution;
    public DamageType damageType;
    public float damage, regain, atkRange, timeReload, slow, effectDuration, stun, fallBack;
    public float atkRate, crit, critRate, blood, armor, percentEffect;
    public LevelUpCharacter _levelUpModel = new();
    public ItemRank itemRank;

    public LevelUpCharacter levelUpModel => _levelUpModel;

    static readonly FieldCopy<EvolutionLevel> fields = new(nameof(_levelUpModel));

    public void CopyFromOther(EvolutionLevel other)
    {
        fields.Copy(other, this);
        _levelUpModel.CopyFromOther(other._levelUpModel);
    }

    public EvolutionLevel Copy()
    {
        var copy = new EvolutionLevel();
        copy.CopyFromOther(this);
        return copy;
    }
}

/// <summary>What one level adds to each value of an evolution.</summary>
public class LevelUpCharacter
{
    public int stt;
    public int evolutionID;
    public float damage, regain, range, timeReload, slow, effectDuration, stun, fallBack;
    public float atkRate, atkRange, crit, critRate, blood, armor, percentEffect;

    static readonly FieldCopy<LevelUpCharacter> fields = new(nameof(range));

    public void CopyFromOther(LevelUpCharacter other) => fields.Copy(other, this);
}
