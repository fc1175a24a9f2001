namespace Grimhold;

/// Turns of the lucky spin.
public static class LuckySpinDBAsset
{
    const string Key = "luckyspin.numb";

    public static int GetLuckySpin() => Property.GetInt(Key);
    public static void SetLuckySpin(int count) => Property.SetInt(Key, count);
}
