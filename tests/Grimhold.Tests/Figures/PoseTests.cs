/*
 * Checks the pose a figure draws at a given moment: blending between clips, added tracks, aiming,
 * feet, dangling parts, visibility and followers. Most tests write a tiny clip and rig as text,
 * step time with Frame or Play and read Drawn. Rig and clip heights count downwards while drawn
 * ones count upwards, so a part at 50|10 is drawn at 0|90 and a clip's y of -20 lifts it by 20.
 * Two tests load the game's own clips instead, to measure foot contact and allocations.
 */
namespace Grimhold.Tests.Figures;

public class PoseTests : FigureTest
{
    [Fact]
    public void AClipBeginsInThePoseShownAndIsItselfAfterATenthOfASecond()
    {
        var f = Make("idle 1 loop\n  torso x 0:40\nlean 1\n  torso x 0:-40\n", Part("torso", 50, 50));
        Frame();
        Assert.Equal(40, Drawn(f).Centre.X, 0.1f);
        f.Play("lean");
        // The new clip begins without a jump, at 40. Halfway through the blend, after 0.05 s, the
        // mean of 40 and -40 is 0, and after 0.1 s only the new clip counts.
        Assert.Equal(40, Drawn(f).Centre.X, 0.1f);
        Frame(0.05);
        Assert.Equal(0, Drawn(f).Centre.X, 0.1f);
        Frame(0.05);
        Assert.Equal(-40, Drawn(f).Centre.X, 0.1f);
    }

    [Fact]
    public void WhoComesBackFromAPoolDoesNotRiseFromItsLastPose()
    {
        var f = Make("idle 1 loop\n  torso x 0:0\ndie 0.2\n  all x 100:300\n", Part("torso", 50, 50));
        Frame();
        f.Play("die");
        Play(0.5);
        Assert.Equal(300, Drawn(f).Centre.X, 0.1f);
        // Switching the node off for a frame is what drops the old pose. With an ordinary blend
        // the figure would still be drawn near 300 right after Play, not at 0.
        f.Node.IsOn = false;
        Frame();
        f.Node.IsOn = true;
        f.Play("idle", loop: true);
        Assert.Equal(0, Drawn(f).Centre.X, 0.1f);
        Frame();
        Assert.Equal(0, Drawn(f).Centre.X, 0.1f);
    }

    [Fact]
    public void Track1IsAddedAndGivesWayAtItsEnd()
    {
        var f = Make("idle 1 loop\n  torso x 0:10\nhit 0.4\n  torso x 0:5\n  torso y 0:0 50:-20 100:-20\n", Part("torso", 50, 50));
        Frame();
        f.Play("hit", track: 1);
        Play(0.3);
        // Track 1 adds to the idle pose: x is 10 + 5, and at 75% of the clip y is lifted by 20,
        // from 50 to 70. Once its 0.4 s are over the figure is back at 10|50 and the track is
        // empty.
        AssertNear(new(15, 70), Drawn(f).Centre);
        Play(0.3);
        AssertNear(new(10, 50), Drawn(f).Centre);
        Assert.Null(f.Playing(1));
        Assert.Equal("idle", f.Playing());
    }

    [Theory]
    [InlineData(-90, -60)]
    [InlineData(-60, -60)]
    [InlineData(0, 0)]
    [InlineData(30, 30)]
    [InlineData(80, 60)]
    public void TheAngleToTheTargetPicksTheMomentOfAiming(float degrees, float x)
    {
        // The clip is a scale of angles, not a movement in time: its start stands for -60 degrees
        // and its end for 60. Here x equals the angle shown, so 30 gives 30, while -90 and 80 stop
        // at the ends.
        var f = Make(Standing + "aim 1\n  torso x 0=-60 100=60\n", Part("torso", 50, 50));
        f.Aim = degrees;
        Frame();
        Assert.Equal(x, Drawn(f).Centre.X, 0.1f);

        f.Aim = -degrees;
        Frame();
        // The first angle was taken at once, but a later one is approached: a single frame must
        // cover less than 40 of the way, which is up to 120 here.
        Assert.True(Math.Abs(Drawn(f).Centre.X - x) < 40, "turns at a speed that can be seen");

        f.Aim = null;
        // Zero degrees is straight up and positive angles lean to the right, hence the sine for x
        // and the cosine for y.
        var (right, up) = MathF.SinCos(degrees * MathF.PI / 180);
        f.AimPoint = new Node { Position = f.Node.WorldPosition + 8 * new Vector2(right, up) };
        Play(0.15);
        Assert.Equal(x, Drawn(f).Centre.X, 1f);
    }

    [Fact]
    public void FeetStayWhereTheClipPutsThemWhileTheBodyMoves()
    {
        // The hip carries the leg and moves by up to 20 and 30, yet the leg's own track holds the
        // foot. Sixty frames cover the whole loop, so the moment it starts again is checked as
        // well.
        var f = Make("idle 1 loop\n  hip y 0:0 50:30\n  hip x 0:0 50:20\n  leg_l x 0:7\n", Part("torso", 50, 50, "hip"),
            Part("leg_l", 50, 80, "hip", look: Picture(-5, 0, 10, 20)));
        Frame();
        float sole = Drawn(f).Bottom;
        for (int i = 0; i < 60; i++)
        {
            Frame();
            Assert.Equal(sole, Drawn(f).Bottom, 0.01f);
        }
    }

    [Theory]
    [InlineData("walker", 36)]
    [InlineData("brute", 24)]
    [InlineData("boss", 25)]
    public void FeetDoNotSlideAtThePaceOfTheirKind(string kind, float pixelsPerSecond)
    {
        var f = Make(Standing, Part("leg_l", 50, 80, "hip", look: Picture(-5, 0, 10, 20)));
        Clips.Source = name => ContentFiles.Text($"art/clips/{(name == "kind" ? kind : name)}.txt");
        // The figure was made with the plain test clips, so cached rigs are dropped after the
        // source changes and before the real clip is played.
        Rigs.Forget();
        f.Play("move", loop: true);
        float length = f.LengthOf("move");
        // Two rounds of the clip are watched, so that a rest running across the loop's seam is
        // also counted in one piece.
        int longest = 0, now = 0, frames = (int)(2 * length * 60);
        float stands = 0;
        for (int i = 0; i < frames; i++)
        {
            Frame();
            f.Node.Y -= pixelsPerSecond / 60 * f.Unit;
            float sole = f.Bounds.Bottom / f.Unit;
            // The sole rests while it stays within 0.7 pixels of where the rest began. At 36
            // pixels a second the body moves 0.6 per frame, so a foot merely carried along would
            // last two frames at most, far from the 40% of the clip that is asked for.
            if (Math.Abs(sole - stands) > 0.7f)
            {
                stands = sole;
                now = 0;
            }
            longest = Math.Max(longest, ++now);
        }
        Assert.True(longest > 0.4f * length * 60, $"the foot rests for {longest / 60f} of {length} s");
    }

    [Fact]
    public void WhatDanglesLagsBehindAndComesToRest()
    {
        // The move of 200 is over after 2% of 9 s, that is 0.18 s, so at 0.12 s the cap is still
        // being pulled along.
        var f = Make("idle 1 loop\n  all x 0:0\ngo 9\n  all x 0:0 2:200 100:200\n",
            Part("cap", 50, 50, hang: 60, look: Picture(-5, 0, 10, 60)));
        Play(0.5);
        float rest = Drawn(f).Centre.Y;
        f.Play("go");
        Play(0.12);
        // Hanging straight, the picture is 10 wide and its centre lies 5 from the right edge. More
        // than 10, together with a raised centre, means that the lower end swings out behind.
        Assert.True(Drawn(f).Centre.X < Drawn(f).Right - 10 && Drawn(f).Centre.Y > rest + 3, "the tip trails behind");
        Play(3);
        AssertNear(new(200, rest), Drawn(f).Centre);
    }

    [Fact]
    public void HiddenFiguresAndPartsDoNotCountForTheBounds()
    {
        // The hat is hidden in the first half of the idle clip and shown in the second. Torso
        // alone has its centre at 50; with the hat drawn at 90 the common centre is 70.
        var f = Make("idle 1 loop\n  hat show 0|0 50|100\ngreet 0.2\n  hat show 0|100\n", Part("torso", 50, 50),
            Part("hat", 50, 10, "torso"));
        Frame();
        Assert.Equal(50, Drawn(f).Centre.Y, 0.1f);
        Play(0.6);
        Assert.Equal(70, Drawn(f).Centre.Y, 0.1f);
        Play(0.5);
        Assert.Equal(50, Drawn(f).Centre.Y, 0.1f);
        f.Play("greet", track: 1); // has the last word
        Assert.Equal(70, Drawn(f).Centre.Y, 0.1f);
        Play(0.3);
        Assert.Equal(50, Drawn(f).Centre.Y, 0.1f);
    }

    [Fact]
    public void ANodeCanFollowTheTipOfAPart()
    {
        // A quarter turn brings the upper edge, 40 above the pivot, to the right of it. The figure
        // stands at 3|0 so that a follower forgetting the figure's own place would be noticed.
        var f = Make("idle 1 loop\n  weapon turn 0:90\n", Part("weapon", 50, 50, look: Picture(-5, -40, 10, 50)));
        var muzzle = new Node("muzzle");
        muzzle.SetParent(f.Node, keepWorldPlace: false);
        f.Node.Position = new(3, 0);
        muzzle.Add<FollowPart>();
        Frame();
        float unit = 0.6f * f.Unit;
        AssertNear(new(40.5f, 50), (muzzle.WorldPosition - f.Node.Position) / unit);
        Assert.Equal(-90, muzzle.WorldRotation, 0.1f);
    }

    [Fact]
    public void PosesOfACrowdAllocateNothingOnceWarm()
    {
        var crowd = Enumerable.Range(0, 20).Select(_ => Put<Figure>()).ToList();
        Clips.Source = name => ContentFiles.Text($"art/clips/{name}.txt");
        Rigs.Source = PictureFiles.FindRig;
        Sprites.Source = PictureFiles.Find;
        Rigs.Forget();
        foreach (var f in crowd)
        {
            f.Look = "characters/sleepwalker";
            f.Play("move", loop: true);
        }
        long Spent(int frames)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < frames; i++)
            {
                World.Now.Frame(1 / 60.0);
                // Reading the bounds makes the pose be worked out even though nothing is painted
                // in the test.
                foreach (var f in crowd) _ = f.LocalBounds;
                if (i % 30 == 0) crowd[i / 30 % 20].Play("attack");
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // An attack starts every 30 frames, by the next of 20 figures, so one round takes 600
        // frames. Warming up covers two rounds and the measured 700 frames one more, blends
        // included; even a single byte allocated on this thread fails the test.
        Spent(1300);
        Assert.Equal(0, Spent(700));
    }
}
