namespace Grimhold;

/// <summary>A material that a stage may drop. The rates are percents for easy, normal and hard stages.</summary>
public class BonusMaterial
{
    public int materialId;
    public float materialRate, materialRateNormal, materialRateHard;
    /// <summary>What the roll gave.</summary>
    public int numbMaterial;
    public int maxNumbMaterial, minNumbMaterial;

    static readonly FieldCopy<BonusMaterial> fields = new();

    public void GetdataFromOther(BonusMaterial other) => fields.Copy(other, this);
}

/// <summary>A recipe that a stage may drop.</summary>
public class BonusRecipe
{
    public int recipeID;
    public float recipeRate, recipeRateNormal, recipeRateHard;
    public int numbRecipe;
    public int maxNumbRecipe, minNumbRecipe;

    static readonly FieldCopy<BonusRecipe> fields = new();

    public void CopyFromOther(BonusRecipe other) => fields.Copy(other, this);
}
