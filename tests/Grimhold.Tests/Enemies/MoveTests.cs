/*
 * Moves bare nodes by each pattern of MoveObject, without a battle, and checks where they get to
 * and how slowdowns and hurry change their pace. Walk builds a node, sets the pattern before the
 * node enters the scene and the speed after it, and the tests then run time and read the position.
 * The speed buff is shared by all movers, so whoever sets it has to reset it.
 */
namespace Grimhold.Tests;

public class MoveTests : WorldTest
{
    const float Second = 1;

    /// <summary>Sets something going. Speed 6 is a unit a second.</summary>
    static MoveObject Walk(MoveObject.Move move, float speed = 6, bool hasBody = true, Action<MoveObject>? change = null)
    {
        if (Camera.Main is null) Put<Camera>();
        var node = new Node();
        if (hasBody) node.Add<Body>();
        var mover = node.Add<MoveObject>();
        mover.move = move;
        // Runs before the node joins the scene, so a target or direction set here is known from
        // the first frame.
        change?.Invoke(mover);
        Scene.Add(node);
        mover.SetMoveSpeed(speed, 0);
        return mover;
    }

    [Theory]
    [InlineData(MoveObject.Move.Vertical, false, 0, -1)]
    [InlineData(MoveObject.Move.Horizontal, false, 1, 0)]
    [InlineData(MoveObject.Move.LoopHorizontal, false, -1, 0)]
    [InlineData(MoveObject.Move.LoopHorizontal, true, 1, 0)]
    [InlineData(MoveObject.Move.LoopVertical, false, 0, -1)]
    [InlineData(MoveObject.Move.LoopVertical, true, 0, 1)]
    [InlineData(MoveObject.Move.FrogMove, false, 0, 0)]
    [InlineData(MoveObject.Move.ToPositionLoop, false, 0, 0)]
    [InlineData(MoveObject.Move.ToPositionLoopFromStart, false, 0.02, 0)]
    public void EachPatternGoesItsWay(MoveObject.Move move, bool other, float x, float y)
    {
        // One mover has a body and one has none, and both must arrive at the same place.
        var movers = new[] { true, false }.Select(hasBody => Walk(move, hasBody: hasBody, change: m => m.isMoveRight = m.isMoveUp = other))
            .ToList();
        Play(Second);
        Assert.All(movers, m => Assert.True(Vector2.Distance(new(x, y), m.Node.Position) < 0.03f, $"it is at {m.Node.Position}"));
    }

    [Fact]
    public void SlowDownsAndHurryChangeThePace()
    {
        var mover = Walk(MoveObject.Move.Vertical);
        mover.SlowDown(30, 1);
        mover.SlowDown(50, 0.5f); // the strongest and the longest count
        // The two slowdowns do not add up: 50 percent holds, and for the full second of the weaker
        // one.
        Assert.Equal(0.5f, mover.Pace);
        mover.IncreaseSlowDownPercent(20);
        Play(0.9);
        // 50 and 20 percent leave 0.3. After 0.9 s it still holds, although the stronger slowdown
        // alone would have ended at 0.5 s.
        Assert.Equal(0.3f, mover.Pace, 0.001f);
        Play(0.2);
        Assert.Equal(1, mover.Pace);

        mover.SlowDown(120, 9);
        // More than 100 percent stops the mover and does not turn it round.
        Assert.Equal(0, mover.Pace);
        mover.AddSpeed(0.5f);
        mover.SetMoveSpeed(4, 0); // a new start forgets both
        Assert.Equal(4 / 6f, mover.Pace, 0.001f);
        mover.AddSpeed(0.5f);
        // Hurry multiplies the base: 4 / 6 * 1.5 = 1. The shared buff of 50 below has the same
        // effect.
        Assert.Equal(1, mover.Pace, 0.001f);
        mover.RemoveSpeedUp();
        Assert.Equal(4 / 6f, mover.Pace, 0.001f);

        EnemyBulf.GetInstance().speedBulf = 50;
        Assert.Equal(1, mover.Pace, 0.001f);
        // The buff lives in a shared instance and would speed up the movers of later tests.
        EnemyBulf.ResetBulf();
    }

    [Fact]
    public void WhoWalksPastTheCastleComesBackAtTheStreetsEnd()
    {
        var mover = Walk(MoveObject.Move.Vertical);
        mover.Node.Position = new(2, -8.1f);
        Play(0.1);
        // He starts again at about 5 and has walked a tenth of a unit since.
        Assert.Equal(4.9f, mover.Node.Y, 0.03f);
        Assert.Equal(2, mover.Node.X);
    }

    [Fact]
    public void AGlideGoesToItsPlaceOnceAndAgainOnRequest()
    {
        var mover = Walk(MoveObject.Move.ToPosition, change: m => { m.toPosition = new(3, 4); m.timeToMoveToPosition = 0.5f; });
        Play(0.6);
        Assert.Equal(new(3, 4), mover.Node.Position);
        // A new target alone does nothing once the glide is done. It starts again only when the
        // flag is cleared.
        mover.toPosition = new(-1, 0);
        Play(0.6);
        Assert.Equal(new(3, 4), mover.Node.Position);
        mover.isMovingToPosition = false;
        Play(0.6);
        Assert.Equal(new(-1, 0), mover.Node.Position);
    }

    [Theory]
    [InlineData(MoveObject.Move.ZigZagMove, 2, 8)]
    [InlineData(MoveObject.Move.ZigZagMove2, 3, 40)]
    public void AZigzagTurnsBeforeTheStreetsEdges(MoveObject.Move move, int fewest, int most)
    {
        // The turns are drawn at random, so five seeds are tried, each with a new mover.
        for (int seed = 1; seed <= 5; seed++)
        {
            Rand.Seed(seed);
            var mover = Walk(move, speed: 12, change: m => m.turning = Put<Figure>().Node);
            // High enough that 900 frames do not bring him to the end, where he would be set back
            // up and spoil the measured way.
            mover.Node.Y = 30;
            var turns = 0;
            var last = mover.moveZigZagType;
            var widest = 0f;
            for (int i = 0; i < 900; i++)
            {
                Frame();
                widest = Math.Max(widest, Math.Abs(mover.Node.X));
                if (mover.moveZigZagType == last) continue;
                turns++;
                last = mover.moveZigZagType;
                // While he goes straight he may face either way, so the tilt is checked only after
                // a turn to the left or right.
                if (last != MoveObject.MoveZigZagType.ZigZagUp)
                    Assert.Equal(last == MoveObject.MoveZigZagType.ZigZagRight, mover.turning!.TiltY == 180);
            }
            Assert.InRange(turns, fewest, most);
            Assert.InRange(widest, 1, 4.2f);
            // 900 frames are 15 s, and straight down at 2 units a second he would cover 30. The
            // sideways parts cost him a third or more of that.
            Assert.InRange(30 - mover.Node.Y, 10, 20);
            mover.Node.Destroy();
        }
    }
}
