/*
 * Looks for trouble that shows only in long play: scenes that stay in memory after they are left,
 * and errors under uneven frames and long sleep. One test switches between battle and home and
 * keeps weak references to their nodes; the other steps a script by hand between naps.
 */
using System.Runtime.CompilerServices;

namespace Grimhold.Tests;

public class LongRunTests : GameTest
{
    [Fact]
    public void ScenesThatHaveGoneAreNotKept()
    {
        Do("progress 3 5");
        var seen = new List<WeakReference>();
        for (int i = 0; i < 6; i++)
        {
            Do("stage 3 5", "wait 2");
            seen.Add(Weak<GamePlayController>());
            Do("scene HomeScene2", "wait 0.2");
            seen.Add(Weak<HomeController>());
        }
        GC.Collect();
        // Six rounds give twelve references. The first eight must be dead; the four of the last
        // two rounds are not checked.
        Assert.DoesNotContain(seen[..^4], scene => scene.IsAlive); // the last ones may linger until their successors come
    }

    /// <summary>A stranger plays; any error in the log fails the test.</summary>
    [Fact]
    public void AComputerMayStutterAndSleep()
    {
        Do("progress 20 5 1:120:3:1:1 2:120:3:6:2 ally1:10 cannon1", "reward Gem 5000, Coins 1000000");
        // The fixed seed gives the same frame lengths and naps in each run.
        var dice = new Random(1);
        for (int nap = 0; nap < 8; nap++)
        {
            var script = GameHost.Script("stutter", ["monkey 20 lucky"]);
            // Stepped by hand to vary the frames: about one in four lasts up to half a second, the
            // others a sixtieth.
            for (script.HasBegun = true; ; Frame(dice.Next(4) == 0 ? dice.NextDouble() / 2 : 1 / 60.0))
            {
                script.BeforeFrame();
                if (script.IsOver) break;
            }
            Assert.Null(script.Fault);
            Frame(TimeSpan.FromHours(10 * dice.NextDouble()).TotalSeconds);
        }
    }

    /// <summary>
    /// Inlined, this could leave the node on the caller's stack, where the collector would still
    /// find it alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Weak<T>() where T : Component => new(Scene.Single<T>()!.Node);
}
