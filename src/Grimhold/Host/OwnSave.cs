namespace Grimhold;

/// <summary>Keeps the player's folder to one running copy; the system lets go of it when the program ends, however it ends.</summary>
static class OwnSave
{
    /// <summary>None if another copy plays on this save.</summary>
    public static IDisposable? Take()
    {
        try { return new FileStream(DataFolder.PathOf("running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) { return null; }
    }
}
