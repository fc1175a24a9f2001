/*
 * Tests how a Figure plays clips: their events, ends, queue, speed and faults in their text. Marks
 * builds a figure of one part from the Marked clips and writes events and ends into a single list,
 * so that their order can be compared. The other tests swap Clips.Source; what was read before is
 * dropped by Rigs.Forget, which covers clips as well as rigs.
 */
namespace Grimhold.Tests.Figures;

public class ClipTests : FigureTest
{
    /// <summary>
    /// Indented lines belong to the clip above them, and events stand at percentages: "high" at 60
    /// in a jump of 0.5 seconds comes after 0.3.
    /// </summary>
    const string Marked = """
        idle 1 loop
        walk 1 loop
          event step 0
          event step 50
        jump 0.5
          event up   0
          event high 60
          event down 100
        """;

    Figure Marks(List<string> heard)
    {
        var f = Make(Marked, Part("torso", 50, 50));
        f.ClipEvent += e => heard.Add($"{e.Clip} {e.Name}");
        f.ClipEnded += e => heard.Add($"{e.Clip} ended");
        Frame();
        return f;
    }

    /// <summary>
    /// Dividing by the speed plays the same 5.25 seconds of the clip each time. At speed 21 and 60
    /// frames a second one frame covers 0.35 seconds of it, so a single frame may have to deliver
    /// several events.
    /// </summary>
    [Theory]
    [InlineData(1, 60)]
    [InlineData(1, 12)]
    [InlineData(0.3, 60)]
    [InlineData(21, 60)]
    public void EachEventComesOnceAPassingAndInOrderAtAnySpeed(float speed, double rate)
    {
        var heard = new List<string>();
        var f = Marks(heard);
        f.Speed = speed;
        f.Play("walk", loop: true);
        Play(5.25 / speed, rate);
        Assert.Equal(Enumerable.Repeat("walk step", 11), heard); // at 0, 0.5 … 5

        heard.Clear();
        f.Play("jump");
        // Two seconds of the clip are four times the jump's length, so a second round would show
        // up in the list.
        Play(2 / speed, rate);
        Assert.Equal(["jump up", "jump high", "jump down", "jump ended"], heard);
    }

    /// <summary>
    /// At 60 frames a second the jump takes 30 frames and one round of the walk 60, which gives
    /// changes at 0, 30, 90 and 120. Rounding to tens forgives a few frames.
    /// </summary>
    [Fact]
    public void WhatIsQueuedWaitsForTheEndOfTheClipAndOfALoopsRound()
    {
        var f = Marks([]);
        f.Play("jump");
        f.Queue("walk", loop: true);
        f.Queue("jump");
        f.Queue("idle", loop: true);
        var seen = new List<(string, int)>();
        for (int i = 0; i < 150; i++)
        {
            Frame();
            if (seen.Count == 0 || seen[^1].Item1 != f.Playing()) seen.Add((f.Playing()!, i));
        }
        Assert.Equal(["jump", "walk", "jump", "idle"], seen.Select(s => s.Item1));
        Assert.Equal([0, 30, 90, 120], seen.Select(s => (int)(Math.Round(s.Item2 / 10.0) * 10)));
    }

    [Fact]
    public void PlayingForgetsTheQueueAndRestartsTheSameClip()
    {
        var heard = new List<string>();
        var f = Marks(heard);
        f.Play("jump");
        f.Queue("walk", loop: true);
        Play(0.4);
        f.Play("jump");
        Play(0.4);
        Assert.Equal(["jump up", "jump high", "jump up", "jump high"], heard);
        // The second jump runs out here. Had the queue survived, the walk would now be playing.
        Play(1);
        Assert.Equal("jump", f.Playing());
        Assert.Equal(["jump down", "jump ended"], heard[4..]);
    }

    [Fact]
    public void AHandlerMayStartAnotherClip()
    {
        var heard = new List<string>();
        var f = Marks(heard);
        f.ClipEvent += e => { if (e.Name == "high") f.Play("walk", loop: true); };
        ExpectError("boom");
        // Added last, so the recording and the switching handler have run before it throws. The
        // error must be logged without stopping the figure.
        f.ClipEvent += _ => throw new InvalidOperationException("boom");
        f.Speed = 10;
        f.Play("jump");
        Play(0.099);
        Assert.Equal(["jump up", "jump high", "walk step"], heard[..3]);
        Assert.DoesNotContain("jump down", heard);
        Assert.Contains(log, l => l.Contains("boom"));
    }

    /// <summary>
    /// Not even the event at 0 comes while speed or time is zero. Then 0.2 real seconds at speed 2
    /// make 0.4 of the clip, past "high" at 0.3 but short of "down" at 0.5.
    /// </summary>
    [Fact]
    public void EventsAndLengthsStandStillWithTimeAndSpeed()
    {
        var heard = new List<string>();
        var f = Marks(heard);
        f.Play("jump", speed: 2);
        f.Speed = 0;
        Play(1);
        Assert.Empty(heard);
        f.Speed = 1;
        GameTime.Scale = 0;
        Play(1);
        Assert.Empty(heard);
        f.RealTime = true;
        Play(0.2);
        Assert.Equal(["jump up", "jump high"], heard);
        Assert.Equal(0.5f, f.LengthOf("jump"));
        Assert.Equal(0, f.LengthOf("swim"));
    }

    /// <summary>
    /// Play and Queue both ask for the unknown clip, but only one message may appear, and the loop
    /// must go on.
    /// </summary>
    [Fact]
    public void AnUnknownClipChangesNothingAndIsToldOnce()
    {
        var f = Marks([]);
        f.Play("walk", loop: true);
        ExpectError("swim");
        f.Play("swim");
        f.Queue("swim");
        Play(2);
        Assert.Equal("walk", f.Playing());
        Assert.Single(log, l => l.Contains("swim"));
    }

    /// <summary>
    /// A fault leaves no clips at all and exactly one message. Positions must lie within 0 to 100
    /// and not run backwards, as 50 followed by 20 does.
    /// </summary>
    [Theory]
    [InlineData("walk\n", 1, "no length")]
    [InlineData("walk fast\n", 1, "\"fast\"")]
    [InlineData("walk 1 like run\n", 1, "\"run\"")]
    [InlineData("walk 1 twice\n", 1, "\"twice\"")]
    [InlineData("  hip y 0:1\n", 1, "before the first clip")]
    [InlineData("walk 1\n\n  hip up 0:1\n", 3, "\"up\"")]
    [InlineData("walk 1\n  hip y 0:1 50\n", 2, "\"50\"")]
    [InlineData("walk 1\n  hip y 0:1 120:2\n", 2, "\"120\"")]
    [InlineData("walk 1\n  hip y 50:1 20:2\n", 2, "\"20:2\"")]
    [InlineData("walk 1\n  event hit\n", 2, "event")]
    public void AFaultInAClipIsToldWithFileAndLine(string text, int line, string what)
    {
        Clips.Source = name => name == "kind" ? text : null;
        Assert.Empty(Clips.Of("x", "kind"));
        Assert.StartsWith($"art/clips/kind.txt:{line}: ", log.Single());
        Assert.Contains(what, log[0]);
    }

    [Fact]
    public void AFigureOnTheStageFollowsItsChangedClips()
    {
        var f = Marks([]);
        f.Play("walk", loop: true);
        f.Queue("jump");
        Play(0.5);
        // The walk is halfway through its second, so it goes on at 2 of the new 4 seconds. The
        // queued jump is missing from the new text and must drop out.
        Clips.Source = _ => "idle 1 loop\nwalk 4 loop\n";
        Rigs.Forget();
        Assert.Equal((4, "walk"), (f.LengthOf("walk"), f.Playing()));
        Play(2.1); // the half that was left
        Assert.Equal("walk", f.Playing());
    }
}
