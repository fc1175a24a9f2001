using System.Runtime.InteropServices;

namespace Grimhold.Bench;

/// <summary>Plays the game for some minutes as fast as its frames come: the crowd, or whatever else begins.</summary>
static class CrowdWindow
{
    const int WarmUp = 3000;
    /// <summary>The frames in which the pools still fill: what comes to lie in them is no garbage.</summary>
    const int Filling = 4200;

    public static void Run(int count, int minutes, Allocations? allocations = null) => Run(() => Crowd.Begin(count), minutes, allocations);

    /// <summary>Plays on a save of its own, which is thrown away.</summary>
    public static void RunGame(Action begin, int minutes, Allocations? allocations, Action between)
    {
        using var save = new OwnSave();
        Run(begin, minutes, allocations, between);
    }

    /// <summary>
    /// Plays for some minutes and tells what a frame took. Between is called after each frame, outside of what is measured.
    /// </summary>
    public static void Run(Action begin, int minutes, Allocations? allocations = null, Action? between = null)
    {
        int frames = minutes * 60 * 60;
        var times = new List<double>(WarmUp + Filling + frames);
        long allocated = 0;
        double slowest = 0, began = 0;
        int collections = 0;
        GameWindow.FrameSeconds = 1 / 60.0;
        GameWindow.Run("Grimhold", () =>
        {
            begin();
            GameWindow.Now!.Drawn += Measure;
        });

        void Measure()
        {
            var window = GameWindow.Now!;
            times.Add(window.Work.TotalMilliseconds);
            if (times.Count > WarmUp) slowest = Math.Max(slowest, OwnTime() - began);
            between?.Invoke();
            if (times.Count == WarmUp + Filling)
            {
                GC.Collect();
                allocations?.Begin();
                allocated = GC.GetTotalAllocatedBytes();
                collections = GC.CollectionCount(1);
            }
            began = OwnTime();
            if (times.Count < WarmUp + Filling + frames) return;
            Report.Value("bytes", (GC.GetTotalAllocatedBytes() - allocated) / (double)frames);
            Report.Value("collections", GC.CollectionCount(1) - collections);
            Report.Value("ms", Report.Frame(times.Skip(WarmUp)));
            Report.Value("slowest", slowest);
            Report.Value("quads", window.Quads);
            Report.Value("draws", window.Draws);
            Report.Value("MB", Environment.WorkingSet / 1e6);
            Report.Value("textures", window.TextureBytes / 1e6); // the driver that draws nothing keeps none
            allocations?.Print();
            window.Exit();
        }
    }

    /// <summary>
    /// The time that this thread has had of the processor, in milliseconds: a frame is not slower because others wanted it, too.
    /// </summary>
    public static double OwnTime()
    {
        const int thread = 3;
        GetTime(thread, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    struct Time
    {
        public long Seconds, Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, out Time time);
}
