namespace Grimhold;

/// <summary>
/// Keeps the player's folder to one running copy; the system lets go of it when the program ends, however it ends. A folder that
/// can't be written stops nothing here: the start screen tells the player.
/// </summary>
sealed class OwnSave : IDisposable
{
    /// <summary>What the system answers for a file that somebody else has locked.</summary>
    static int Locked
    {
        get
        {
            if (OperatingSystem.IsWindows()) return unchecked((int)0x80070020);
            return OperatingSystem.IsLinux() ? 11 : 35;
        }
    }

    readonly FileStream? held;

    /// <summary>Tells whether another copy of the game plays on this save.</summary>
    public bool IsTaken { get; }

    public OwnSave()
    {
        try { held = new(DataFolder.PathOf("running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { IsTaken = e.HResult == Locked; }
    }

    public void Dispose() => held?.Dispose();
}
