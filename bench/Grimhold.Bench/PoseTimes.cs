using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>
/// Measures how long a crowd of walkers takes to move and pose without being drawn: the part that grows with their number and their parts.
/// </summary>
static class PoseTimes
{
    static readonly string[] looks = ["sleepwalker", "scarecrow", "bonelet", "anchor_sailor", "kings_herald", "sergeant_snore"];

    /// <summary>The milliseconds of a quiet frame with so many figures.</summary>
    public static double Measure(int count)
    {
        const int warmUp = 1000, frames = 2000;
        World.Restart();
        var crowd = new List<Figure>();
        for (int i = 0; i < count; i++)
        {
            var f = new Figure { Look = "characters/" + looks[i % looks.Length], FirstClip = "move" };
            new Node("Walker").Add(f);
            Scene.Add(f.Node);
            crowd.Add(f);
        }
        var times = new List<double>();
        for (int i = 0; i < warmUp + frames; i++)
        {
            long began = Stopwatch.GetTimestamp();
            World.Now.Frame(1 / 60.0);
            foreach (var f in crowd) _ = f.LocalBounds;
            if (i >= warmUp) times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        times.Sort();
        return times[frames / 10];
    }
}
