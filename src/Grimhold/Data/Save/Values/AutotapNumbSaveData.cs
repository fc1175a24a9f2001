namespace Grimhold;

/// <summary>Remembers how many packs of tapping hands were bought.</summary>
public static class AutotapNumbSaveData
{
    static readonly Stored<int> packs = Stored.Int("autotap.numb");

    public static int GetNumbAutotap() => packs.Value;
    public static void SetNumbAutoTap(int numbAutotap) => packs.Value = numbAutotap;
}
