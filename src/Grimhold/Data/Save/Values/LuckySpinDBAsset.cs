namespace Grimhold;

/// <summary>Turns of the lucky spin.</summary>
public static class LuckySpinDBAsset
{
    const string Key = "luckyspin.numb";

    public static int GetLuckySpin() => Property.GetInt(Key);
    public static void SetLuckySpin(int count) => Property.SetInt(Key, count);
}
