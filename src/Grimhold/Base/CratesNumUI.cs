/*
 * Sums the keys of all cases each frame, but touches the badge only when the total changes; while
 * the cases are locked the total is 0.
 */
namespace Grimhold;

/// <summary>How many keys wait for the player to open cases.</summary>
public sealed class CratesNumUI : Component
{
    public Label lblNumbKey;
    public Node notifi;

    /// <summary>
    /// Starts at -1 so that even a first total of 0 is written.
    /// </summary>
    int shown = -1;

    protected override void OnFrame()
    {
        int keys = GetNumbCreate();
        if (keys == shown) return;
        shown = keys;
        notifi.IsOn = keys > 0;
        lblNumbKey.Text = $"{keys}";
    }

    static int GetNumbCreate()
    {
        if (FeatureLockData.Of("Cases").IsLocked) return 0;
        int keys = 0;
        foreach (var (_, count) in ZombieSaveGameManager.instance._treasureSaveData.treasureKey) keys += count;
        return keys;
    }
}
