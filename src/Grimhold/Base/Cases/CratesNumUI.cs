namespace Grimhold;

/// <summary>The badge that tells how many keys wait for the player to open cases.</summary>
public sealed class CratesNumUI : Component
{
    public Badge notifi;

    protected override void OnCreated() => notifi.Ask(GetNumbCreate);

    static int GetNumbCreate()
    {
        if (FeatureLockData.Of("Cases").IsLocked) return 0;
        int keys = 0;
        foreach (var (_, count) in ZombieSaveGameManager.instance._treasureSaveData.treasureKey) keys += count;
        return keys;
    }
}
