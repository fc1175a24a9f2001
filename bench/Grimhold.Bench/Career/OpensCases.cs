namespace Grimhold.Bench;

/// <summary>The habit of opening cases with keys, and those that openings bring for nothing.</summary>
sealed class OpensCases : Habit
{
    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;

    public override void Follow()
    {
        if (!IsOpen("Cases")) return;
        foreach (var box in LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel)
            UseKeys(box);
        while (Enumerable.Range(1, CaseOpening.Round / CaseOpening.Step).Any(crate => CaseOpening.OpenFree(crate) is not null)) { }
    }

    /// <summary>Opens a case with all keys to it; false if there is none.</summary>
    public static bool UseKeys(TreaSureModel box)
    {
        if (Saved.GetTreasureKey(box.id) is not (> 0 and var keys)) return false;
        Saved.SetTreasureKey(box.id, 0);
        CaseOpening.Open(box, keys, byKey: true);
        return true;
    }
}
