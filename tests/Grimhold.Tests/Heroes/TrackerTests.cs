/*
 * Checks whom the range tracker lists and whom it calls nearest, with enemies put at fixed places
 * by Stand. The short Play after it lets the tracker notice them before it is asked.
 */
namespace Grimhold.Tests.Heroes;

public class TrackerTests : RangeTest
{
    [Fact]
    public void KnowsWhoHasComeAndLives()
    {
        var (a, b) = (Stand(0, 0), Stand(1, 0));
        Play(0.1);
        Assert.Equal([a.Node, b.Node], tracker.listEnemy);
        a.Node.Y = 30; // pushed out of the field, it stays a target
        Play(0.1);
        a.Node.Y = 0;
        Play(0.1);
        Assert.Equal([a.Node, b.Node], tracker.listEnemy);
        // No time is played after the death: he must leave the list at once.
        a.EnemyDie(-1);
        Assert.Equal([b.Node], tracker.listEnemy);
        Assert.Same(b, tracker.TargetEnemy);
    }

    [Fact]
    public void FindsTheNearestWhoCanBeSeen()
    {
        var near = Stand(0, 1);
        var left = Stand(-2, 0);
        var right = Stand(2, 0);
        var far = Stand(0, 5);
        Play(0.1);
        Assert.Same(near, tracker.GetNearestEnemy());
        near._isInvisable = true;
        Assert.Same(right, tracker.GetNearestEnemy()); // of two equally near the later one
        // The nearest one is invisible and the next two stand 2 away, just outside 1.9.
        Assert.Null(tracker.NearestTo(Vector2.Zero, within: 1.9f));
        left._isInvisable = right._isInvisable = far._isInvisable = true;
        Assert.Same(near, tracker.GetNearestEnemy()); // the first one stands in
    }

    [Fact]
    public void LeadsLightningFromOneToTheNext()
    {
        var a = Stand(0, 0);
        var b = Stand(1, 0);
        var c = Stand(3, 0);
        Play(0.1);
        Assert.Same(b, tracker.GetNearestEnemy(a));
        Assert.Same(c, tracker.GetNearestEnemy(a, [b]));
        // The enemy the search starts from is never its own answer, even when nobody else is left.
        Assert.Null(tracker.GetNearestEnemy(a, [b, c]));
    }
}
