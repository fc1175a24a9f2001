namespace Grimhold;

/// <summary>Counts the re-rolls of research perks that are left.</summary>
public static class ReRollPerkDBAssetData
{
    static readonly Stored<int> rolls = Stored.Int("rerollperk.numb", GameConstant.reRollStartNumb, keep: true);

    public static int GetNumbRerollPerk() => rolls.Value;
    public static void SetReRollPerk(int numbPerk) => rolls.Value = numbPerk;
}
