/*
 * Lets 300 enemies walk, with or without hits, and measures the memory allocated on this thread.
 * After 200 frames of warming up it takes nine samples of 30 frames, and their median must be
 * zero, so a rare growing list is forgiven.
 */
namespace Grimhold.Tests;

public class CrowdTests : EnemyTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void ThreeHundredUnderFireMakeNoGarbage(int hitsAFrame)
    {
        // Fifteen rows of twenty, from x = -4.3 to 4.25 and y = 1.5 to 4.3.
        var crowd = Enumerable.Range(0, 300)
            .Select(i => Send(1 + i % 4, i % 20 * 0.45f - 4.3f, i / 20 * 0.2f + 1.5f, m => { m.speed = 1; m.blood = 1e6; }))
            .ToArray();
        var hit = new HeroDataModel { damage = 1, slow = 10, timeSlow = 1, fallBack = 1, stun = 0.1f };
        int next = 0;
        void Fight(int frames)
        {
            for (int f = 0; f < frames; f++)
            {
                for (int i = 0; i < hitsAFrame; i++) crowd[next++ % crowd.Length].AttachByHero(hit, false);
                Frame();
            }
        }

        Fight(200);
        var made = new long[9];
        for (int i = 0; i < made.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Fight(30);
            made[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Now and then a list grows, once. What is made again and again is in each half second.
        Assert.Equal(0, made.Order().ElementAt(made.Length / 2));
    }
}
