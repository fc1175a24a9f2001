namespace Grimhold;

/// <summary>Auto-tap packs bought.</summary>
public static class AutotapNumbSaveData
{
    const string Key = "autotap.numb";

    public static int GetNumbAutotap() => Property.GetInt(Key);
    public static void SetNumbAutoTap(int numbAutotap) => Property.SetInt(Key, numbAutotap);
}
