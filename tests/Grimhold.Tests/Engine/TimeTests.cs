/*
 * Checks how waits, delayed calls, tweens, fixed steps and the main thread's queue behave as time
 * passes. Actor's routines and calls put a word into Done when they reach their end, so a test
 * starts them, lets time pass with Play or Frame, and compares the list with the expected order.
 * Stepper counts fixed steps in the same spirit. Many checks lie a little before and a little
 * after the moment that matters, so that the length of a frame does not decide them.
 */
namespace Grimhold.Tests.Engine;

public class TimeTests : WorldTest
{
    class Actor : Component
    {
        public readonly List<string> Done = [];
        /// <summary>
        /// The word is added after the last wait, so a routine that was ended or refused leaves no
        /// trace in Done.
        /// </summary>
        public IEnumerator<Wait> Say(string what, Wait wait, int times = 1)
        {
            for (int i = 0; i < times; i++) yield return wait;
            Done.Add(what);
        }

        public IEnumerator<Wait> After(Routine? other)
        {
            yield return other;
            Done.Add("after");
        }

        public IEnumerator<Wait> Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("boom");
        }

        /// <summary>
        /// An iterator gives up control only at a yield, so the lines up to the next wait still run
        /// after the stop. A routine started after the stop is not hit by it.
        /// </summary>
        public IEnumerator<Wait> StopsItself()
        {
            StopRoutines();
            Done.Add("runs on");
            Run(Say("lives", Wait.Frame));
            yield return Wait.Frame;
            Done.Add("never");
        }

        /// <summary>
        /// A method and not a lambda, so that CallEvery and CancelCall are given equal delegates.
        /// </summary>
        public void Call() => Done.Add("call");
    }

    /// <summary>
    /// A hundred waits of 0.1 s make 10 s: not done at 9.95, done by 10.05. Were each wait rounded
    /// up to whole frames, it would take 15 frames instead of 14.4 at 144 a second, and the sum
    /// would be about 10.4 s.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void AHundredWaitsLastAsLongAtAnyFrameRate(int rate)
    {
        var a = Put<Actor>();
        a.Run(a.Say("done", Wait.Seconds(0.1f), 100));
        Play(9.95, rate);
        Assert.Empty(a.Done);
        Play(0.1, rate);
        Assert.Single(a.Done);
    }

    [Fact]
    public void InAPauseOnlyRealTimeGoesOn()
    {
        var a = Put<Actor>();
        GameTime.Scale = 0;
        Frame(); // a new scale takes effect with the next frame
        a.Run(a.Say("game", Wait.Seconds(0.1f)));
        a.Run(a.Say("step", Wait.FixedStep));
        a.Run(a.Say("real", Wait.RealSeconds(0.1f)));
        a.Run(a.Say("frame", Wait.Frame));
        // Even a delay of 0 counts in game time, so this call has to wait for the end of the
        // pause.
        a.CallLater(0, a.Call);
        a.Node.MoveTo(new(1, 0), 0.1f);
        a.Node.ScaleTo(3, 0.1f).Real();
        Play(1);
        Assert.Equal(["frame", "real"], a.Done);
        Assert.Equal((new(0, 0), new(3, 3)), (a.Node.Position, a.Node.Scale));
        GameTime.Scale = 1;
        Play(0.2);
        // Once time runs again, the call is due at once, the step after 0.02 s at most and the
        // wait after 0.1 s, hence the order.
        Assert.Equal(["frame", "real", "call", "step", "game"], a.Done);
        Assert.Equal(new(1, 0), a.Node.Position);
    }

    [Fact]
    public void SwitchingOffEndsRoutinesButNotDelayedCallsAndTweens()
    {
        var a = Put<Actor>();
        a.Run(a.Say("component off", Wait.Seconds(0.1f)));
        a.IsOn = false;
        Play(0.2);
        Assert.Equal(["component off"], a.Done);
        a.Run(a.Say("object off", Wait.Seconds(0.1f)));
        a.CallLater(0.1f, a.Call);
        a.Node.MoveTo(new(1, 0), 0.1f).Then(() => a.Done.Add("moved"));
        // Unlike the component's own switch above, the node's switch ends the running routine and
        // lets Run refuse a new one with null. Switching on again does not revive the ended one.
        a.Node.IsOn = false;
        Assert.Null(a.Run(a.Say("refused", Wait.Frame)));
        a.Node.IsOn = true;
        Play(0.3);
        Assert.Equal(["component off", "call", "moved"], a.Done);
        a.CallLater(0.1f, a.Call);
        // Destroying the node ends its delayed calls too, so the count stays at 3.
        a.Node.Destroy();
        Play(0.3);
        Assert.Equal(3, a.Done.Count);
    }

    [Fact]
    public void AWaiterGoesOnInTheSameFrameAndEndsWithWhatFails()
    {
        ExpectError("boom");
        var a = Put<Actor>();
        var first = a.Run(a.Say("first", Wait.Seconds(0.1f)));
        a.Run(a.After(first));
        // Fail throws after one frame. If its waiter went on, an "after" would stand before
        // "first" in the list.
        a.Run(a.After(a.Run(a.Fail())));
        Play(1);
        Assert.Equal(["first", "after"], a.Done);
        Assert.Contains(log, l => l.Contains("boom"));
    }

    [Fact]
    public void ARoutineThatStopsItselfRunsOnToItsNextWait()
    {
        var a = Put<Actor>();
        a.Run(a.StopsItself());
        Play(0.1);
        Assert.Equal(["runs on", "lives"], a.Done);
    }

    [Fact]
    public void RepeatedCallsComeAtOnceAndThenInTheirRhythmUntilCancelled()
    {
        var a = Put<Actor>();
        // The first call comes with the next frame, and 2 s at one call each 0.5 s add four, which
        // makes five.
        a.CallEvery(0.5f, a.Call);
        Frame();
        Assert.Single(a.Done);
        Play(2);
        Assert.Equal(5, a.Done.Count);
        a.CancelCall(a.Call);
        Play(2);
        Assert.Equal(5, a.Done.Count);
    }

    [Fact]
    public void AfterALongGapRepeatedCallsGoOnAndDoNotMakeUpForIt()
    {
        var a = Put<Actor>();
        // The gap of 3600 s yields one call instead of 3600, and the next second is counted from
        // there: nothing at 0.9 s, the second call by 1.1 s.
        a.CallEveryReal(1, a.Call, first: 1);
        Frame(3600); // the computer has slept
        Play(0.9);
        Assert.Single(a.Done);
        Play(0.2);
        Assert.Equal(2, a.Done.Count);
    }

    [Fact]
    public void FixedStepsFollowGameTime()
    {
        var s = Put<Stepper>();
        // 2 s in steps of 0.02 s are 100 steps, of which the last may still be outstanding.
        Play(2, 60);
        Assert.InRange(s.Steps, 99, 100);
        GameTime.Scale = 2;
        // A frame without length lets the new scale take effect before the counting starts.
        Frame(0);
        s.Steps = 0;
        Play(2, 60);
        Assert.InRange(s.Steps, 199, 201);
        // 0.1 s at double speed is 0.2 s of game time, so about 10 steps join the 200.
        Frame(5); // a hiccup adds at most 0.1 s of real time
        Assert.InRange(s.Steps, 208, 212);
    }

    class Stepper : Component
    {
        [NotCopied] public int Steps;
        protected override void OnFixedStep()
        {
            Steps++;
            Assert.Equal(0.02f, GameTime.Delta);
        }
    }

    [Fact]
    public void TweensStartFromTheValueAfterTheirDelayAndEndExactly()
    {
        var n = Scene.Add(new Node());
        int done = 0;
        n.MoveToX(10, 0.2f).Delay(0.1f).Then(() => done++);
        // Set during the delay: the tween has to start from 5 and not from the 0 at which it was
        // ordered.
        n.X = 5;
        Play(0.15);
        Assert.InRange(n.X, 5.5f, 9);
        Play(0.2);
        Assert.Equal((10, 1), (n.X, done));
        // A tween without duration still arrives and calls what follows it.
        n.MoveToX(0, 0).Then(() => done++);
        n.ScaleTo(2, 0.1f).Loops(2, backAndForth: true);
        n.PunchPosition(new(1, 0), 0.2f);
        Play(0.3);
        Assert.Equal((2, Vector2.One), (done, n.Scale));
        n.MoveToX(7, 0.1f).Then(() => done++);
        // A stopped tween does not call its Then, so done stays at 2.
        n.StopTweens();
        Play(0.3);
        Assert.Equal(2, done);
    }

    [Fact]
    public void ALongFrameLeavesSomethingToSeeOfATweenInRealTime()
    {
        var n = Scene.Add(new Node());
        n.MoveToX(10, 0.2f).Ease(Ease.Linear).Real();
        // The frame of 5 s moves the tween by only 0.1 s, half of its 0.2 s, which leaves X at 5.
        Frame(5);
        Assert.Equal(5, n.X, 0.01);
        Play(0.1);
        Assert.Equal(10, n.X);
    }

    [Fact]
    public void WhoIsPunchedAgainAndAgainKeepsHisSize()
    {
        var n = Scene.Add(new Node { Scale = new(2) });
        for (int i = 0; i < 3; i++)
        {
            // Each punch lasts 0.3 s and the next comes after 0.1 s, so they overlap. If one took
            // the swollen size as its base, the node would not return to 2.
            n.PunchScale(0.3f, 0.3f);
            Play(0.1);
        }
        Play(0.3);
        Assert.Equal(new(2), n.Scale);
    }

    [Fact]
    public void ANewWorldDoesNothingThatWasMeantForTheLast()
    {
        bool isDone = false;
        MainThread.Post(() => isDone = true);
        World.Restart();
        Frame();
        Assert.False(isDone);
    }

    [Fact]
    public void TheQueueRunsInOrderPastFailuresAndNewWorkWaitsAFrame()
    {
        var done = new List<int>();
        // Work that is posted while the queue runs waits for the next frame, so 4 is missing after
        // the first one.
        MainThread.Post(() => { done.Add(1); MainThread.Post(() => done.Add(4)); });
        ExpectError("boom");
        MainThread.Post(() => throw new InvalidOperationException("boom"));
        MainThread.Post(() => done.Add(3));
        Frame();
        Assert.Equal([1, 3], done);
        Frame();
        Assert.Equal([1, 3, 4], done);
    }

    [Fact]
    public void DrawsKeepTheirBounds()
    {
        // For whole numbers the upper bound is excluded, and equal bounds give that bound. With
        // 500 draws from nine values, missing the 1 or the 9 is practically impossible.
        var whole = Enumerable.Range(0, 500).Select(_ => Rand.Range(1, 10)).ToList();
        Assert.Equal((1, 9, 4), (whole.Min(), whole.Max(), Rand.Range(4, 4)));
        // The bounds are given in reverse here, and the draws still lie between them.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(Rand.Range(2f, -1f), -1, 2));
    }
}
