/*
 * Checks that a Pool hands out copies of a template, takes them back and gives the same object out
 * again. Bullet keeps a diary of its lifecycle in Done, which shows what happens once per object
 * and what once per life. The constructor sets up template and pool for each test, and Take gets a
 * Bullet from them.
 */
namespace Grimhold.Tests.Engine;

public class PoolTests : WorldTest
{
    class Bullet : Component
    {
        public readonly List<string> Done = [];
        protected override void OnCreated() => Done.Add("created");
        protected override void OnEnabled() => Done.Add($"enabled at {Node.WorldPosition.X}");
        protected override void OnStarted() => Done.Add("started");
        public IEnumerator<Wait> Fly()
        {
            yield return Wait.Seconds(0.5f);
            Done.Add("flown");
        }

        public void Burst() => Done.Add("burst");
    }

    readonly Pool pool;
    /// <summary>
    /// Is off and turned by 30; its copies have to come out switched on and with this rotation.
    /// </summary>
    readonly Node template = new("bolt") { IsOn = false, Rotation = 30 };

    public PoolTests()
    {
        template.Add<Bullet>();
        pool = Put<Pool>("Bullet");
    }

    Bullet Take(float x = 0) => pool.Take(template, new(x, 0)).Get<Bullet>()!;

    [Fact]
    public void PoolsAreFoundByNameAndDieWithTheirScene()
    {
        Assert.True(Pool.Find("Bullet") == pool);
        Assert.Null(Pool.Find("Arrow"));
        var b = Take();
        pool.Return(b, after: 1);
        // From here on the pool is gone. Returning, taking and the timed return still pending must
        // all pass without an error, and what is taken stays inactive.
        pool.Node.Destroy();
        Assert.Null(Pool.Find("Bullet"));
        pool.Return(b);
        Frame();
        Assert.False(pool.Take(template, default).IsActive);
        Play(2);
        Assert.Empty(log);
    }

    [Fact]
    public void AReusedObjectIsEnabledAtItsNewPlaceButNeverStartedAgain()
    {
        var b = Take(1);
        Frame();
        b.Node.Scale = new(3);
        b.Node.Rotation = 77;
        pool.Return(b);
        Assert.True(!b.Node.IsOn && b.Node.Parent == pool.Node);
        pool.Return(b); // twice is harmless

        // Place and rotation are meant in the world: under a holder at 100, turned by 90, the
        // bullet is still enabled at 2 and stands at 30. The scale of 3 from its first life stays.
        var holder = new Node("holder") { Position = new(100, 0), Rotation = 90 };
        Scene.Add(holder);
        var again = pool.Take(template.Get<Bullet>()!, new(2, 0), holder);
        Frame();
        Assert.Same(b, again);
        Assert.Equal(["created", "enabled at 1", "started", "enabled at 2"], b.Done);
        Assert.Equal((3, 30), (b.Node.Scale.X, (int)MathF.Round(b.Node.WorldRotation)));
        Assert.NotSame(b, Take());
    }

    [Fact]
    public void NothingBegunInOneLifeReachesIntoTheNext()
    {
        // Routine, call, destruction, move and timed return are all due at half a second. The
        // bullet goes back before that and is at once taken again, so one left over would hit the
        // second life.
        var b = Take();
        Frame();
        b.Run(b.Fly());
        b.CallLater(0.5f, b.Burst);
        b.Node.Destroy(after: 0.5f);
        b.Node.MoveTo(new(9, 9), 0.5f).Then(b.Burst);
        pool.Return(b, after: 0.5f);
        pool.Return(b);
        Assert.Same(b, Take());
        b.Done.Clear();
        Play(1);
        Assert.Empty(b.Done);
        Assert.Equal(default, b.Node.Position);
        Assert.True(b.Node.IsActive);
    }

    [Fact]
    public void ReturningLaterIsThePoolsOwnTimer()
    {
        var b = Take();
        Frame();
        pool.Return(b, after: 0.5f);
        // Ends the bullet's own routines, which must not take the pool's timer with them: it is
        // active at 0.4 s and gone at 0.6 s.
        b.StopRoutines();
        Play(0.4);
        Assert.True(b.Node.IsActive);
        Play(0.2);
        Assert.False(b.Node.IsActive);
    }

    [Fact]
    public void StockIsKeptByTemplateAndMayBeDestroyedOutright()
    {
        // Has the same name as the template; stock must not be mixed up by name.
        var other = new Node("bolt");
        var b = Take();
        pool.Return(b);
        Assert.NotSame(b.Node, pool.Take(other, default));
        b.Node.Destroy();
        Assert.NotSame(b, Take());

        // Did not come from a pool, so there is no stock for it and returning destroys it.
        var stray = Put<Bullet>();
        pool.Return(stray);
        Assert.True(stray.IsGone);
    }
}
