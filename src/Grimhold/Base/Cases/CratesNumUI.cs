namespace Grimhold;

/// <summary>The badge that tells how many cases the player can open for nothing: with keys, and those that come free.</summary>
public sealed class CratesNumUI : Component
{
    public Badge notifi;

    protected override void OnCreated() => notifi.Ask(GetNumbCreate);

    static int GetNumbCreate()
    {
        if (FeatureLockData.Of("Cases").IsLocked) return 0;
        var saved = ZombieSaveGameManager.instance._treasureSaveData;
        int cases = (saved.progressOpen - saved.freeTreasureOpen) / CaseOpening.Step;
        foreach (var (_, count) in saved.treasureKey) cases += count;
        return cases;
    }
}
