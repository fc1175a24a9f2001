/*
 * Tries single components of the game in small scenes made for the purpose. Make writes a template
 * around one component, puts it into the scene and hands the component back; the test then plays
 * some time and looks at the node, its text or its picture. Expected values follow from the played
 * seconds, so a changed duration in a component shows up here as a wrong sample.
 */
namespace Grimhold.Tests;

public class BehaviourTests : AppTest
{
    /// <summary>
    /// The component's element is named after its type, and its attributes are set as in any
    /// template. What is given as inside lands in the same node, so it may hold further components
    /// as well as child nodes. A second call in one test replaces the template, because the path is
    /// the same.
    /// </summary>
    T Make<T>(string inside, string attributes = "") where T : Component
    {
        Add("app/Tried.xml", $"<unit><node name=\"tried\"><{typeof(T).Name} {attributes}/>{inside}</node></unit>");
        return Scene.Add(Copying.Double(Templates.Get("Tried"))).GetBelow<T>()!;
    }

    [Fact]
    public void WhatShowsForAMomentCountsAnewEachTime()
    {
        var moment = Make<AutoDisable>("");
        Play(0.15);
        moment.Node.IsOn = false;
        moment.Node.IsOn = true;
        // By now 0.3 seconds have passed in total but only 0.15 since the node came on again. It
        // goes off at 0.25, so a count that ran on from the first time would fail here.
        Play(0.15);
        Assert.True(moment.Node.IsOn);
        Play(0.1);
        Assert.False(moment.Node.IsOn);
    }

    [Fact]
    public void ATabStepsOutWhileItIsChosenAndReturnsExactly()
    {
        var tab = Make<TabarToggle>("<Box/><Toggle/><label name=\"title\"/>", "_textActiveColor=\"#ff0000\"");
        Frame();
        var (toggle, rest) = (tab.Get<Toggle>()!, tab.Node.Position);
        toggle.Value = true;
        Play(0.3);
        Assert.Equal((rest.Y - 10, Color.Red), (tab.Node.Position.Y, tab.title!.Tint));
        // Each change gets 0.1 seconds and so may interrupt the move before it. A tab that took
        // its resting place from wherever it stood at that moment would drift and miss the exact
        // position below.
        foreach (bool value in (bool[])[false, true, false])
        {
            toggle.Value = value;
            Play(0.1);
        }
        Play(0.3);
        Assert.Equal((rest, Color.White), (tab.Node.Position, tab.title.Tint));
    }

    [Fact]
    public void AMoverFliesWhereItPoints()
    {
        var mover = Make<GunsMover>("<Body/>", "speed=\"4\"");
        mover.Node.Rotation = 90;
        Play(1);
        // A quarter turn makes up point to the left, so one second at speed 4 ends near (-4, 0).
        // The tolerance of 0.2 is the way of 0.05 seconds.
        Assert.InRange(Vector2.Distance(new(-4, 0), mover.Node.WorldPosition), 0, 0.2);
    }

    [Fact]
    public void ParticlesShowThePictureThatIsAskedFor()
    {
        var sheet = Make<ParticleRandomSheet>("<Particles sprites=\"ui/icon_home ui/icon_moon\"/>");
        // Ids count from zero in the order of the sprites attribute.
        foreach (var (id, name) in new[] { (1, "ui/icon_moon"), (0, "ui/icon_home") })
        {
            sheet.SetTexturebyId(id);
            Assert.All(sheet.Get<Particles>()!.Sprites, shown => Assert.Same(Sprites.Get(name), shown));
        }
    }

    [Fact]
    public void TextsTakeTurnsInAPause()
    {
        var texts = Make<LoadingText>("<Label/>", "_arrayString=\"one two\"");
        GameTime.Scale = 0;
        var seen = new List<string>();
        // The text is noted before each half second is played, so the first sample is the label
        // before any frame. The rest repeats every three samples, 1.5 seconds, with the last text
        // staying for two of them.
        for (int i = 0; i < 7; i++, Play(0.5)) seen.Add(texts.Get<Label>()!.Text);
        Assert.Equal(["", "one", "two", "two", "one", "two", "two"], seen);
    }

    [Fact]
    public void ACurvedLineGoesThroughItsPointsAndFollowsThem()
    {
        var curve = Make<CurvedLineRenderer>("<LineRenderer/><node/><node at=\"1 1\"/><node at=\"2 0\"><FollowTransform/></node>",
            "line=\".\"");
        Play(0.1);
        Assert.Equal(new Vector2(2, 0), curve.line.Points[^1]);
        Assert.Contains(new Vector2(1, 1), curve.line.Points);
        Assert.InRange(curve.line.Points.Length, 15, 25);
        var target = new Node("target") { Position = new(3, 3) };
        curve.Node.Child(2).Get<FollowTransform>()!._target = Scene.Add(target);
        Play(0.1);
        Assert.Equal(new Vector2(3, 3), curve.line.Points[^1]);
    }

    [Fact]
    public void WhatIsCountedFliesAndBursts()
    {
        Add("effects/Pop.xml", "<effect/>");
        var flying = Make<IdleNumbKMAnim>("<node name=\"desObj\" at=\"2 0\"/>", "anim_fx=\"@Pop\"");
        // Taken out of the flying node, the destination stays at (2, 0) instead of moving along
        // with it.
        flying.desObj.SetParent(null);
        flying.GoToDesObj();
        Play(0.35);
        Assert.Equal((false, new Vector2(2, 0)), (flying.Node.IsOn, Scene.Find("Pop")!.WorldPosition));
        Play(3);
        Assert.True(flying.Node.IsGone);
        Assert.Null(Scene.Find("Pop"));
    }

    [Fact]
    public void SomeDoSomethingNowAndThen()
    {
        var figure = Make<TurkeyAnimControl>("<figure name=\"animator\" look=\"characters/sleepwalker\"/>", "listAnimations=\"attack\"");
        Play(2.9);
        Assert.Equal("idle", figure._animator.Playing());
        var seen = new List<string?>();
        for (int i = 0; i < 40; i++, Play(0.1)) seen.Add(figure._animator.Playing());
        // Runs of the same clip are reduced to their first sample: idle, idle, attack, attack,
        // idle becomes idle, attack, idle.
        Assert.Equal(["idle", "attack", "idle"], seen.Where((clip, i) => i == 0 || clip != seen[i - 1]).Take(3));
    }
}
