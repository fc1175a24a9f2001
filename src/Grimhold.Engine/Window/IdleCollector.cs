namespace Grimhold.Engine;

/// <summary>
/// Collects garbage in frames that have time left. Else the runtime does so by itself when there are some megabytes of it: in
/// the middle of opening a screen, which then takes twice as long.
/// </summary>
sealed class IdleCollector
{
    /// <summary>
    /// The number of bytes after which garbage is collected. The runtime waits for two to six million, and a screen makes up to two.
    /// </summary>
    const long Most = 1_000_000;

    /// <summary>
    /// The number of bytes a frame that don't count: a battle makes little more, and ends before it is worth a collection.
    /// </summary>
    const long Trickle = 64;

    long allocated;
    int collections, frame, scene;
    int settled = -1; // frame

    /// <summary>Collects if there is something to collect and time for it; called after each frame.</summary>
    public void Advance()
    {
        if (scene != Scenes.Begun)
        {
            scene = Scenes.Begun;
            settled = GameTime.Frame + Scenes.Settling;
        }
        if (GameTime.Frame == settled)
        {
            // Nearly all that a scene is made of stays. The second time it is moved to where nobody looks again, behind the cover.
            GC.Collect(1);
            GC.Collect(1);
        }
        if (collections != GC.CollectionCount(0)) Remember();
        if (GC.GetTotalAllocatedBytes() - allocated < Most + Trickle * (GameTime.Frame - frame) || GameWindow.IsBusy) return;
        GC.Collect(GC.GetGCMemoryInfo(GCKind.Any).GenerationInfo[1].SizeAfterBytes < Most / 2 ? 0 : 1);
        Remember();
    }

    void Remember()
    {
        allocated = GC.GetTotalAllocatedBytes();
        collections = GC.CollectionCount(0);
        frame = GameTime.Frame;
    }
}
