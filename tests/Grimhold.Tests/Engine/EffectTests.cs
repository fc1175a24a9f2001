/*
 * Checks frame animations, effects that clear themselves away and the bounds of lines, against a
 * clock that the tests move by hand. Each test sets up nodes, lets time pass with Frame or Play,
 * and then reads the state of the components. The times are chosen to fall between two expected
 * changes, so they depend on the explosion's six frames of 60 ms.
 */
namespace Grimhold.Tests;

public class EffectTests : WorldTest
{
    [Fact]
    public void FramesPlayOnceAndAnewWheneverSwitchedOn()
    {
        var picture = Put<SpriteRenderer>();
        var frames = picture.Node.Add<FrameAnimation>();
        frames.Frames = "effects/explosion"; // six of 60 ms
        Assert.Equal(0.36f, frames.Length, 0.001f);
        Frame();
        Assert.Equal("effects/explosion_1", picture.Sprite?.Name);
        // 200 ms / 60 ms is 3.33, so three frames are over and the fourth shows.
        Play(0.2);
        Assert.Equal("effects/explosion_4", picture.Sprite?.Name);
        Play(1);
        Assert.Equal("effects/explosion_6", picture.Sprite?.Name);
        Assert.True(frames.IsOver);
        picture.Node.IsOn = false;
        picture.Node.IsOn = true;
        Frame();
        Assert.Equal("effects/explosion_1", picture.Sprite?.Name);
    }

    [Theory]
    [InlineData(EffectEnd.Nothing)]
    [InlineData(EffectEnd.Off)]
    [InlineData(EffectEnd.Destroyed)]
    [InlineData(EffectEnd.Returned)]
    public void AnEffectClearsItselfAwayWhenAllItsPartsAreOver(EffectEnd end)
    {
        var template = new Node("blast");
        template.Add<Effect>().AtEnd = end;
        template.Add<SpriteRenderer>();
        template.Add<FrameAnimation>().Frames = "effects/explosion";
        var sparks = new Node("sparks").Add<Particles>();
        sparks.Burst = 5;
        sparks.Seconds = 0.1f;
        sparks.Life = new(0.8f);
        // The parts end at different times: the frames after 0.36 s, the last spark after at most
        // 0.1 + 0.8 = 0.9 s. So 0.7 s is too early for the end and 1.0 s is past it.
        sparks.Node.SetParent(template, keepWorldPlace: false);

        var pool = Put<Pool>("pool");
        var blast = pool.Take(template, default);
        Play(0.7);
        Assert.True(blast.IsActive); // the sparks still fly
        Play(0.3);
        Assert.Equal(end == EffectEnd.Nothing, blast.IsActive);
        Assert.Equal(end == EffectEnd.Destroyed, blast.IsGone);
        if (end != EffectEnd.Returned) return;
        Assert.Same(blast, pool.Take(template, default));
        // Without a fresh start the node would count as over already, since its first run lasted 1
        // s.
        Play(0.7);
        Assert.True(blast.IsActive); // it began anew
    }

    [Fact]
    public void AnEffectWithSecondsDoesNotWaitForFramesThatGoRound()
    {
        var fire = Put<Effect>();
        fire.Seconds = 2;
        fire.AtEnd = EffectEnd.Off;
        fire.Node.Add<SpriteRenderer>();
        fire.Node.Add<FrameAnimation>().Frames = "effects/wall_fire";
        fire.Node.IsOn = false;
        // Switching off and on begins the effect with its fields set, so the 2 s count from here:
        // on at 1.9 s, off at 2.1 s.
        fire.Node.IsOn = true;
        Play(1.9);
        Assert.True(fire.Node.IsActive);
        Play(0.2);
        Assert.False(fire.Node.IsActive);
    }

    [Fact]
    public void ALineReachesFromItsFirstPointToItsLastWhereverItsNodeStands()
    {
        var line = Put<LineRenderer>();
        line.Node.Position = new(5, 5);
        // This width is one unit, so half a unit is added on every side: a line from y 0 to 4 is
        // bounded from -0.5 to 4.5.
        line.Width = Camera.UnitPixels;
        line.SetPoints(new(0, 0), new(0, 4));
        Assert.Equal(new(-0.5f, -0.5f, 1, 5), line.Bounds);
    }
}
