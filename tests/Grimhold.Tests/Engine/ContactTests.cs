/*
 * Checks when colliders report a contact and its end, and what the Area queries find. Ball puts a
 * named circle into the scene with a Feeler that writes "+name" or "-name" for what it touches. A
 * test then sets speeds or places, lets time pass with Play, and reads the notes with Felt.
 * Reading also empties them, so each assertion covers just the time since the last reading.
 */
namespace Grimhold.Tests.Engine;

public class ContactTests : WorldTest
{
    class Feeler : Component
    {
        public readonly List<string> Felt = [];
        public Action<Collider>? Then;
        protected override void OnContact(Collider other) { Felt.Add("+" + other.Node.Name); Then?.Invoke(other); }
        protected override void OnContactEnded(Collider other) => Felt.Add("-" + other.Node.Name);
    }

    static Feeler Ball(string name, float x, float radius = 0.5f, int layer = 0, bool body = true, bool swept = false)
    {
        var n = new Node(name) { Position = new(x, 0), Layer = layer };
        if (body) n.Add<Body>().Swept = swept;
        n.Add<CircleCollider>().Radius = radius;
        var f = n.Add<Feeler>();
        Scene.Add(n);
        return f;
    }

    static string Felt(Feeler f)
    {
        var all = string.Join(" ", f.Felt);
        f.Felt.Clear();
        return all;
    }

    [Fact]
    public void BothSidesHearOnceOfTheBeginningAndOfTheEnd()
    {
        // With radii of 0.5 the two touch while their centres are less than 1 apart. At 4 a
        // second, a is at 1.6 after 0.4 s (too far), at 2.8 after 0.7 s (touching) and at 6.8
        // after 1.7 s (past b).
        var (a, b) = (Ball("a", 0), Ball("b", 3, body: false));
        a.Get<Body>()!.Velocity = new(4, 0);
        Play(0.4);
        Assert.Equal(("", ""), (Felt(a), Felt(b)));
        Play(0.3);
        Assert.Equal(("+b", "+a"), (Felt(a), Felt(b)));
        Play(1);
        Assert.Equal(("-b", "-a"), (Felt(a), Felt(b)));
        a.Get<Body>()!.Velocity = default;
        a.Node.Position = b.Node.Position;
        Play(0.1);
        b.Node.IsOn = false; // told to the side that is still on
        Assert.Equal(("+b -b", "+a"), (Felt(a), Felt(b)));
        b.Node.IsOn = true; // also when it goes on while they overlap
        Play(0.1);
        Assert.Equal(("+b", "+a"), (Felt(a), Felt(b)));
        a.Node.Position = default;
        Play(0.1);
        Assert.Equal(("-b", "-a"), (Felt(a), Felt(b)));
    }

    [Fact]
    public void WithoutABodyOrOnExcludedLayersNothingTouches()
    {
        // All four lie on one spot, so distance plays no part: a and b are kept apart by their
        // layers, c and d because neither has a body.
        Layers.Exclude(20, 21);
        var a = Ball("a", 0, layer: 20);
        var b = Ball("b", 0, layer: 21);
        var c = Ball("c", 0, layer: 22, body: false);
        var d = Ball("d", 0, layer: 23, body: false);
        Play(0.1);
        Assert.Equal("+c +d", Felt(a));
        Assert.Equal("+c +d", Felt(b));
        Assert.Equal(("+a +b", "+a +b"), (Felt(c), Felt(d)));
    }

    [Fact]
    public void OnlySweptShotsHitWhatLiesBetweenTwoStepsButNotAcrossAJump()
    {
        var wall = Ball("wall", 3, body: false, radius: 0.1f);
        var slow = Ball("plain", 0, radius: 0.1f);
        var swept = Ball("swept", 0, radius: 0.1f, swept: true);
        // The radii add up to 0.2, so the balls overlap on a stretch of 0.4, crossed in 3.2 ms at
        // this speed. The plain ball steps over the wall, the swept one does not.
        slow.Get<Body>()!.Velocity = swept.Get<Body>()!.Velocity = new(125, 0);
        Play(0.1);
        Assert.Equal("+swept -swept", Felt(wall));
        swept.Get<Body>()!.Velocity = default;
        // This carries the swept ball back over the wall at 3, but by setting its place and not by
        // its speed.
        swept.Node.Position = new(-5, 0);
        Play(0.1);
        Assert.Equal("", Felt(wall));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoLeavesInAContactGetsNoMoreOfThem(bool comesBackElsewhere)
    {
        var shot = Ball("shot", 0);
        // The shot overlaps both balls from the start, and its handler takes it away during the
        // first contact. Neither the second contact nor the report to "first" may follow.
        shot.Then = _ =>
        {
            if (!comesBackElsewhere)
            {
                shot.Node.Destroy();
                return;
            }
            shot.Node.IsOn = false;
            shot.Node.Position = new(5, 0);
            // IsOn is true again when the handler returns, so that flag alone does not show that
            // the shot has left.
            shot.Node.IsOn = true;
        };
        var first = Ball("first", 0.1f, body: false);
        var second = Ball("second", 0.2f, body: false);
        Play(0.1);
        Assert.Equal(("+first", "", ""), (Felt(shot), Felt(first), Felt(second)));
    }

    [Fact]
    public void AChildsShapeReportsBesideTheBodyAboveIt()
    {
        var hero = new Node("hero");
        hero.Add<Body>();
        var feels = hero.Add<Feeler>();
        // The hero's own place is 2.5 from the target. The hand's circle is what touches, while
        // the Feeler beside the body hears of it.
        var hand = new Node("hand") { Position = new(2, 0) };
        hand.Add<CircleCollider>();
        hand.SetParent(hero, false);
        Scene.Add(hero);
        Ball("target", 2.5f, body: false);
        Play(0.1);
        Assert.Equal("+target", Felt(feels));
    }

    [Fact]
    public void ABodyMovesWithoutAShape()
    {
        var coin = Put<Body>("coin");
        coin.Velocity = new(2, 0);
        Play(1);
        Assert.Equal(2, coin.Node.X, 0.05);
    }

    [Fact]
    public void QueriesAnswerByShapeAndLayerWithPlacesOfNowOldestFirst()
    {
        var b = Ball("b", 5, layer: 3);
        var a = Ball("a", 0, layer: 3);
        var box = new Node("box") { Position = new(0, 4), Rotation = 45, Layer = 4 };
        box.Add<BoxCollider>().Size = new(2, 2);
        Scene.Add(box);
        // No frame passes between this move and the queries, so they must read the place itself.
        // As b was added first, it comes first.
        b.Node.Position = new(1, 0);
        static string Names(List<Collider> found) => string.Join(" ", found.Select(c => c.Node.Name));
        Assert.Equal("b a", Names(Area.Circle(new(0.5f, 0), 0.6f, 3)));
        Assert.Equal("a", Names(Area.Circle(new(-0.9f, 0), 0.6f, LayerMask.All)));
        // Turned by 45 degrees, the box reaches 1.414 from its middle along the axes. So 5.3 is
        // inside, though an upright box would end at 5, and (0.9, 4.9) is outside, though an
        // upright box would hold it.
        Assert.Equal("box", Names(Area.Point(new(0, 5.3f), 4)));
        Assert.Equal("", Names(Area.Point(new(0.9f, 4.9f), 4)));
        Assert.Equal("b a", Names(Area.Box(new(0.5f, 0.8f), new(0.4f, 1), 3)));
        // Turned by 90 degrees the capsule lies along x from 0.5 to 3.5. It covers b, and merely
        // meets the edge of a at 0.5.
        Assert.Equal("b", Names(Area.Capsule(new(2, 0), new(0.4f, 3), 3, degrees: 90)));
        var (hit, at) = Area.Ray(new(0, 10), new(0, -1), 20, LayerMask.All);
        Assert.Equal(("box", 5.414f), (hit!.Node.Name, MathF.Round(at.Y, 3)));
        a.Node.IsOn = false;
        Assert.Equal("b", Names(Area.Circle(new(0.5f, 0), 0.6f, 3)));
        b.Node.Destroy(); // it goes with the end of the frame
        Assert.Empty(Area.Circle(new(0.5f, 0), 0.6f, 3));
        Assert.Null(Area.Ray(new(0, 3), new(0, -1), 20, 3).Hit);
        Assert.Null(Area.Ray(new(1, 3), new(0, -1), 20, 3).Hit);
    }
}
