/*
 * Checks that a running battle with the given heroes and allies allocates no more than 256 bytes a
 * frame on the test's own thread. The battle is brought to its fourth wave and played on for 50
 * seconds before the counting starts.
 */
namespace Grimhold.Tests.Heroes;

public class GarbageTest : BattleTest
{
    [Theory]
    [InlineData("12 6 1:1:1:1 2:1:1:2 3:1:1:3 4:1:1:4")]
    [InlineData("12 6 5:1:1 6:1:2 7:1:2 9:1:1")]
    [InlineData("12 6 1:1:1:6 2:1:1:8:1 3:1:1:9 4:1:1:11")]
    [InlineData("12 6 1:1:1:1 ally1 ally5 ally6 ally7")]
    [InlineData("12 6 1:1:1:1 ally3 ally4 ally8 ally9")]
    [InlineData("16 6 1 cannon1 cannon2 cannon3 cannon4 cannon5")]
    public void HeroesShootWithoutMakingGarbage(string stage)
    {
        Fight(stage);
        Castle.blood = Castle.curBlood = 1e15;
        Until(() => Waves.curWave >= 4 && Waves.listEnemy.Count > 0, 200);
        Waves.StopRoutines();
        var stayer = Waves.listEnemy[^1]; // so that there is somebody to shoot at to the end
        stayer.curEnemy.blood = 1e15;
        stayer.SetEnemy(stayer.curEnemy);
        Play(50);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(10);
        Assert.NotEmpty(Waves.listEnemy);
        // Ten played seconds are taken as 600 frames, so the limit is an average for one frame.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 600, 0, 256);
    }
}
