using static Grimhold.TreasureContants;

namespace Grimhold;

/// <summary>Keys and openings of the treasure cases, in memory and in the key-value table.</summary>
public sealed class TreasureSaveData
{
    const int FullProgress = 20;

    /// <summary>How often each case was opened, and how many keys the player has for it, by the id of the case.</summary>
    public readonly Dictionary<int, int> numbOpenTreaSure = [], treasureKey = [];
    public int totalOpen;
    /// <summary>How far the player has come towards the free cases, 0 to 20.</summary>
    public int progressOpen;
    /// <summary>The last free case claimed: 0, 5, 10 or 15.</summary>
    public int freeTreasureOpen;

    public void LoadDataFromDB()
    {
        Load(numbOpenTreaSure, TreaSureOpenPrefix);
        Load(treasureKey, TreaSureKeyPrefix);
        totalOpen = Property.GetInt(TreaSureTotalOpenPrefix, keep: true);
        progressOpen = Property.GetInt(TreaSureProgressOpenPrefix, keep: true);
        freeTreasureOpen = Property.GetInt(TreaSureFreeOpenPrefix, keep: true);
    }

    static void Load(Dictionary<int, int> counts, string prefix)
    {
        foreach (var (key, value) in Property.GetInts(prefix)) counts[key] = value;
    }

    public int GetTreasureKey(int treasureID) => treasureKey.GetValueOrDefault(treasureID);

    /// <summary>Tells whether the save knows a case, for tools; the game reads a case that was never opened as 0.</summary>
    public bool CheckTruesureExist(int keyId) => treasureKey.ContainsKey(keyId);

    public void SetTreasureKey(int treasureID, int num)
    {
        treasureKey[treasureID] = num;
        Property.SetInt(TreaSureKeyPrefix + treasureID, num);
    }

    public void OpenTreasure(int treasureID, int numbOpen, bool _byKey)
    {
        totalOpen += numbOpen;
        progressOpen = Math.Min(progressOpen + numbOpen, FullProgress);
        int opened = numbOpenTreaSure[treasureID] = numbOpenTreaSure.GetValueOrDefault(treasureID) + numbOpen;
        Property.SetInt(TreaSureOpenPrefix + treasureID, opened);
        Property.SetInt(TreaSureTotalOpenPrefix, totalOpen);
        Property.SetInt(TreaSureProgressOpenPrefix, progressOpen);
    }

    public void SetFreeTreasureOpen(int number) => Property.SetInt(TreaSureFreeOpenPrefix, freeTreasureOpen = number);
    public void SetProgressOpen(int number) => Property.SetInt(TreaSureProgressOpenPrefix, progressOpen = number);
}
