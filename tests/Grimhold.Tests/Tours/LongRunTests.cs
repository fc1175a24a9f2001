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
        Assert.DoesNotContain(seen[..^4], scene => scene.IsAlive); // the last ones may linger until their successors come
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Weak<T>() where T : Component => new(Scene.Single<T>()!.Node);
}
