namespace Grimhold.Bench;

/// Five minutes of the fullest battle, as fast as its frames come.
static class CrowdWindow
{
    const int WarmUp = 3000, Frames = 5 * 60 * 60;

    public static void Run(int count, Allocations? allocations = null)
    {
        var times = new List<double>(WarmUp + Frames);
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
            if (times.Count < WarmUp + Frames) return;
            Report.Value("bytes", (GC.GetTotalAllocatedBytes() - allocated) / (double)Frames);
            Report.Value("collections", GC.CollectionCount(1) - collections);
            Report.Value("ms", Report.Median(times.Skip(WarmUp)));
            Report.Value("quads", window.Quads);
            Report.Value("MB", Environment.WorkingSet / 1e6);
            allocations?.Print();
            window.Exit();
        }
    }
}
