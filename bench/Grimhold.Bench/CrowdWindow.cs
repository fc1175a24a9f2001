namespace Grimhold.Bench;

/// The fullest battle for some minutes of the game, as fast as its frames come.
static class CrowdWindow
{
    const int WarmUp = 3000;

    public static void Run(int count, int minutes, Allocations? allocations = null)
    {
        int frames = minutes * 60 * 60;
        var times = new List<double>(WarmUp + frames);
        long allocated = 0;
        int collections = 0;
        GameWindow.FrameSeconds = 1 / 60.0;
        GameWindow.Run("Grimhold", () =>
        {
            Crowd.Begin(count);
            GameWindow.Now!.Drawn += Measure;
        });

        void Measure()
        {
            var window = GameWindow.Now!;
            times.Add(window.Work.TotalMilliseconds);
            if (times.Count == WarmUp)
            {
                GC.Collect();
                allocations?.Begin();
                (allocated, collections) = (GC.GetTotalAllocatedBytes(), GC.CollectionCount(1));
            }
            if (times.Count < WarmUp + frames) return;
            Report.Value("bytes", (GC.GetTotalAllocatedBytes() - allocated) / (double)frames);
            Report.Value("collections", GC.CollectionCount(1) - collections);
            Report.Value("ms", Report.Frame(times.Skip(WarmUp)));
            Report.Value("quads", window.Quads);
            Report.Value("MB", Environment.WorkingSet / 1e6);
            allocations?.Print();
            window.Exit();
        }
    }
}
