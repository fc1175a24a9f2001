/*
 * Tests the Animator with states written here as XML, and at the end with the game's own popup
 * states. Make puts a popup node with a panel on the stage, feeds the XML in through
 * Motions.Source and collects calls by name in a list. Motions keeps what it has read, so Forget
 * goes with each change of source, and Dispose puts the former source back for other tests.
 */
namespace Grimhold.Tests.Figures;

public class AnimatorTests : WorldTest
{
    /// <summary>
    /// Key positions and call times are percentages of the state's seconds: "half" at 50 in Show
    /// comes after 0.25 seconds.
    /// </summary>
    const string States = """
        <animations>
          <state name="Show" seconds="0.5">
            <scale of="panel" keys="0=0 100=1"/>
            <y of="panel" keys="0=100 100=0"/>
            <call at="50" name="half"/>
          </state>
          <state name="Shoot" seconds="0.2"><turn keys="0=90 100=0"/><call at="0" name="fire"/></state>
          <state name="Pulse" seconds="1" loop="true"><scale of="panel" keys="0=1 50=2"/><call at="0" name="beat"/></state>
        </animations>
        """;

    /// <summary>
    /// Taken when the test object is built, before Make replaces it.
    /// </summary>
    readonly Func<IEnumerable<(string, string)>> source = Motions.Source;
    readonly List<string> called = [];

    public override void Dispose()
    {
        Motions.Source = source;
        Motions.Forget();
        base.Dispose();
    }

    (Animator, Node) Make(string first = "", string states = States)
    {
        Motions.Forget();
        Motions.Source = () => [("animations/test.xml", states)];
        var root = new Node("popup");
        var panel = new Node("panel") { Position = new(10, 20) };
        panel.SetParent(root);
        var animator = new Animator { First = first };
        animator.Called += called.Add;
        root.Add(animator);
        Scene.Add(root);
        Frame();
        return (animator, panel);
    }

    [Fact]
    public void AStateBeginsAtOnceAndEndsExactly()
    {
        var (a, panel) = Make();
        a.Play("Show");
        // Checked before any frame has run, so Play itself must set the first pose. Keys of y are
        // offsets that count upwards from the rest position: 20 - 100 = -80.
        Assert.Equal((0, -80), (panel.Scale.X, panel.Y));
        Play(0.25);
        Assert.Equal(0.5f, panel.Scale.X, 0.05f);
        Assert.Equal(["half"], called);
        // 0.25 + 0.3 seconds overshoot the 0.5 of the state, yet the pose must be exactly that of
        // the last key.
        Play(0.3);
        Assert.Equal((1, 10, 20), (panel.Scale.X, panel.X, panel.Y));
        Assert.Null(a.Playing);
        Assert.Equal((0.5f, 0), (a.LengthOf("Show"), a.LengthOf("Swim")));
    }

    [Fact]
    public void AnUnknownStateDoesNothingAndTheSameOneStartsAgain()
    {
        var (a, panel) = Make();
        a.Play("Show");
        Play(0.25);
        a.Play("Swim");
        Assert.Equal("Show", a.Playing);
        a.Play("Show");
        Assert.Equal(0, panel.Scale.X);
    }

    /// <summary>
    /// Pulse has no y keys, so the panel must return to its rest height of 20. Its beats fall at 0,
    /// 1 and 2 seconds within the 2.6 played, and "half" is missing because Show was left after
    /// 0.1.
    /// </summary>
    [Fact]
    public void AnotherStateTakesBackWhatItDoesNotMoveItself()
    {
        var (a, panel) = Make();
        a.Play("Show");
        Play(0.1);
        a.Play("Pulse");
        Assert.Equal((1, 20), (panel.Scale.X, panel.Y));
        Play(2.6);
        Assert.Equal(["beat", "beat", "beat"], called);
    }

    [Fact]
    public void SwitchingOnReplaysTheFirstStateAndOffLeavesThePoseToTweens()
    {
        var (a, panel) = Make("Show");
        Play(0.2);
        a.IsOn = false;
        panel.ScaleTo(3, 0.1f);
        // Longer than the 0.3 seconds that Show had left, so a state still running would overwrite
        // the tween's 3.
        Play(0.6);
        Assert.Equal(3, panel.Scale.X);
        a.IsOn = true;
        Assert.Equal(0, panel.Scale.X);
        Play(0.6);
        a.Node.IsOn = false;
        a.Node.IsOn = true;
        Assert.Equal("Show", a.Playing);
    }

    /// <summary>
    /// With time stopped the panel keeps the first pose, scale 0; in real time Show ends within the
    /// second at scale 1.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void OnlyRealTimeGoesOnInAPause(bool real, float scale)
    {
        var (a, panel) = Make();
        a.RealTime = real;
        GameTime.Scale = 0;
        Frame();
        a.Play("Show");
        Play(1);
        Assert.Equal(scale, panel.Scale.X);
    }

    /// <summary>
    /// A faulty file yields no state, hence length 0, and exactly one message, which names the line
    /// of the fault.
    /// </summary>
    [Theory]
    [InlineData("<animations>\n<state name='A' seconds='1'><size keys='0:1'/></state></animations>", 2, "<size>")]
    [InlineData("<animations>\n<state name='A' seconds='0'/></animations>", 2, "nothing")]
    [InlineData("<animations>\n<state name='A' seconds='1'>\n<x/></state></animations>", 3, "keys")]
    [InlineData("<animations>\n<state name='A' seconds='1'>\n<x keys='0:1 x'/></state></animations>", 3, "\"x\"")]
    [InlineData("<animations>\n<state>", 2, "")]
    public void AFaultInAStateIsToldWithFileAndLine(string text, int line, string what)
    {
        Assert.Equal(0, Make(states: text).Item1.LengthOf("A"));
        Assert.StartsWith($"animations/test.xml:{line}: ", log.Single());
        Assert.Contains(what, log[0]);
    }

    /// <summary>
    /// Make is not called, so the states come from the source that was already set. An unknown
    /// state has length 0, so the lower bound also finds a missing one.
    /// </summary>
    [Fact]
    public void AllKindsOfPopupsCanShowAndAreHiddenBeforeTheyGo()
    {
        Motions.Forget();
        var a = Put<Animator>();
        foreach (var kind in (string[])["", "Center", "Bottom", "Cover"])
        {
            Assert.InRange(a.LengthOf($"ShowPopup{kind}"), 0.1f, 0.5f);
            Assert.InRange(a.LengthOf($"HidePopup{kind}"), 0.1f, 0.5f);
        }
    }
}
