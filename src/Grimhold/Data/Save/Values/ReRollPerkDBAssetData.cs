namespace Grimhold;

/// <summary>Re-rolls of research perks left.</summary>
public static class ReRollPerkDBAssetData
{
    const string Key = "rerollperk.numb";

    public static int GetNumbRerollPerk() => Property.GetInt(Key, GameConstant.reRollStartNumb, keep: true);
    public static void SetReRollPerk(int numbPerk) => Property.SetInt(Key, numbPerk);
}
