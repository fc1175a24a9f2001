using System.Diagnostics;

namespace Grimhold.Engine;

/// <summary>
/// Lets a screen on a canvas, such as a popup, appear at once with all it has. Pictures that take long to read come beside the game,
/// and until they are there the screen stays as it was: unseen, if it has just opened. Nothing else stands still meanwhile.
/// </summary>
public sealed class AppearsWhole : Component
{
    /// <summary>How many pixels a frame reads itself. More once there is something to see: a list must not halt at each new row.</summary>
    const int WhenNew = 1 << 17, WhenSeen = 1 << 18;

    /// <summary>
    /// The longest time that a screen waits. Then a frame reads everything after all, or a screen that lacks something new
    /// each time would never be seen.
    /// </summary>
    static readonly TimeSpan longest = TimeSpan.FromSeconds(1);

    QuadBatch.Stretch shown, before; // in this frame and the last
    int frame, opened; // opened: in which making it took so long that it is drawn with the next one
    long since;
    bool isNew;

    /// <summary>Whether something of the screen is still being read. Its animator waits, too.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Whether the screen has opened, but shows nothing yet: no press can be meant for it.</summary>
    internal bool IsUnseen => IsWaiting && shown.Count == 0;

    internal void Draw(Painter to)
    {
        if (frame != to.Batch.Frame)
        {
            before = frame == to.Batch.Frame - 1 ? shown : default;
            frame = to.Batch.Frame;
        }
        if (!IsWaiting) since = Stopwatch.GetTimestamp();
        if (isNew && GameWindow.IsBusy && !GameWindow.IsExact) opened = frame;
        isNew = false;
        int lacking = to.Atlas.Lacking;
        var start = to.Batch.Open();
        to.Screen = this;
        if (opened != frame) CanvasTree.DrawInside(Node, to);
        to.Screen = null;
        IsWaiting = opened == frame
            || Stopwatch.GetElapsedTime(since) < longest && to.Atlas.Postpone(lacking, before.Count == 0 ? WhenNew : WhenSeen);
        if (IsWaiting)
        {
            to.Batch.Return(start);
            to.Batch.Repeat(before);
        }
        shown = to.Batch.Since(start);
    }

    protected internal override void OnEnabled() => isNew = true;

    protected internal override void OnDisabled() => IsWaiting = false;
}
