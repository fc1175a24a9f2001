namespace Grimhold;

/// <summary>Keeps the turns of the lucky wheel that the player has in hand.</summary>
public static class LuckySpinDBAsset
{
    static readonly Stored<int> turns = Stored.Int("luckyspin.numb");

    public static int GetLuckySpin() => turns.Value;
    public static void SetLuckySpin(int count) => turns.Value = count;
}
