namespace Grimhold;

/// <summary>One try to give a pet the next rank, for which other pets leave.</summary>
public sealed class PetFusion(PetModel target)
{
    const string Protect = "Pet_Fusion_Protect";

    public static Price ProtectionPrice => Price.Gems(50);

    /// <summary>Tells whether the next failure costs no rank. It lasts for one fusion, whatever comes of it.</summary>
    public static bool IsProtected
    {
        get => Property.GetInt(Protect) == 1;
        set => Property.SetInt(Protect, value ? 1 : 0);
    }

    public PetModel Target => target;

    /// <summary>The pets that are used up, in the order in which they were chosen.</summary>
    public List<PetModel> Materials { get; } = [];

    public static bool IsComplete(PetModel pet) => pet.petDBModel.evolutionLevel >= pet.characterModel.evolutionList.Count;

    /// <summary>The percent that a material adds: 50 for an equal, half of that for each rank less, 100 for each rank more.</summary>
    public static float Share(int rank, int materialRank) => (rank - materialRank) switch
    {
        < -9 or > 9 => 0,
        < 0 and var below => -100 * below,
        var above => 50f / (1 << Math.Min(above, 7))
    };

    public float Chance => Materials.Sum(pet => Share(target.petDBModel.evolutionLevel, pet.petDBModel.evolutionLevel));

    /// <summary>
    /// The level with the next rank: the highest of all who take part, for gems were paid for it, but none that the rank doesn't allow.
    /// </summary>
    public int LevelAtNextRank
    {
        get
        {
            int most = target.characterModel.evolutionList[target.petDBModel.evolutionLevel].maxLevel;
            return Math.Max(target.petDBModel.level, Math.Min(Materials.Max(pet => pet.petDBModel.level), most));
        }
    }

    public bool CanTry => Chance > 0 && !IsComplete(target);

    /// <summary>Adds or removes a material. Nothing is added to what is certain, and no hero loses his pet.</summary>
    public void Toggle(PetModel pet)
    {
        if (!Materials.Remove(pet) && Chance < 100 && pet != target && pet.petDBModel.heroOwnerID < 1 && !IsComplete(target))
            Materials.Add(pet);
    }

    public static bool TryBuyProtection() => !IsProtected && (IsProtected = Wallet.TryPay(ProtectionPrice, CurrencySpendSource.SkipLevel));

    /// <summary>Makes the try: rolls and saves; the materials leave either way. None if it was not tried.</summary>
    public bool? Try()
    {
        if (!CanTry) return null;
        bool isSuccess = OstrelHelper.RandomPercent(Chance / 100);
        int rank = target.petDBModel.evolutionLevel;
        if (isSuccess)
        {
            target.petDBModel.level = LevelAtNextRank;
            target.petDBModel.evolutionLevel = rank + 1;
        }
        else if (IsProtected) target.petDBModel.evolutionLevel = rank;
        else target.petDBModel.evolutionLevel = Rand.Range(1, Math.Max(2, rank - 1));
        IsProtected = false;
        var pets = PetManager.GetInstance();
        pets.SavePetData(target);
        foreach (var pet in Materials) pets.RemovePet(pet);
        Materials.Clear();
        return isSuccess;
    }
}
