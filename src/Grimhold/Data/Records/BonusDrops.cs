namespace Grimhold;

/// <summary>A material that a stage may drop. The rates are percents for easy, normal and hard stages.</summary>
public class BonusMaterial
{
    public int materialId;
    public float materialRate, materialRateNormal, materialRateHard;
    /// <summary>How many pieces the last roll gave.</summary>
    public int numbMaterial;
    public int maxNumbMaterial, minNumbMaterial;

    static readonly FieldCopy<BonusMaterial> fields = new();

    public void GetdataFromOther(BonusMaterial other) => fields.Copy(other, this);

    /// <summary>A copy of the drop with an amount by chance.</summary>
    public BonusMaterial Rolled()
    {
        var drop = new BonusMaterial();
        drop.GetdataFromOther(this);
        drop.numbMaterial = Rand.Range(minNumbMaterial, maxNumbMaterial + 1);
        return drop;
    }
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

    /// <inheritdoc cref="BonusMaterial.Rolled"/>
    public BonusRecipe Rolled()
    {
        var drop = new BonusRecipe();
        drop.CopyFromOther(this);
        drop.numbRecipe = Rand.Range(minNumbRecipe, maxNumbRecipe + 1);
        return drop;
    }
}
