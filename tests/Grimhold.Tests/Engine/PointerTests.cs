/*
 * Feeds taps, presses, moves and keys to the engine, lets frames run and compares what came of it.
 * Input waits in a queue until a frame takes it, so a Frame or Play has to stand between the input
 * and its assert. Ear components write node name and event into one list shared by the test, and
 * Heard() gives what was written since it was last asked, so the order of widgets and events is
 * checked along with their number. Watch looks at the polled state of Pointer and Keys instead.
 */
namespace Grimhold.Tests.Engine;

/// <summary>Tests of what reaches widgets, figures and code when the player presses, drags and lets go.</summary>
public class PointerTests : CanvasTest
{
    /// <summary>
    /// Then runs after the press is written down, so a handler that throws still leaves its "down"
    /// in the list.
    /// </summary>
    class Ear : Component
    {
        /// <summary>
        /// Has to be set before the first event arrives; Widget does it, and a test that adds an
        /// Ear by hand does it itself.
        /// </summary>
        public List<string> Heard = null!;
        public Action? Then;
        protected override void OnPointerDown(PointerEvent e) { Heard.Add(Node.Name + " down"); Then?.Invoke(); }
        protected override void OnPointerUp(PointerEvent e) => Heard.Add(Node.Name + " up");
        protected override void OnPointerClick(PointerEvent e) => Heard.Add(Node.Name + " click");
    }

    /// <summary>
    /// Makes a square widget centred on x and y, so a size of 100 at 0 reaches from -50 to 50. A
    /// later sibling lies in front of an earlier one.
    /// </summary>
    Ear Widget(string name, float x, float y, float size = 100, Node? parent = null)
    {
        var ear = Add<Ear>(name, x, y, size, size, parent);
        ear.Heard = heard;
        return ear;
    }

    /// <summary>
    /// Writes one letter per state that is true, once for a frame and once for a fixed step, so
    /// that both views of the same input can be compared.
    /// </summary>
    class Watch : Component
    {
        public readonly List<string> Frames = [], Steps = [];
        static string State() => (Pointer.Pressed ? "p" : "") + (Pointer.Held ? "h" : "") + (Pointer.Released ? "r" : "")
            + (Keys.BackPressed ? "b" : "");
        /// <summary>
        /// The place is added only where something was pressed or let go, which gives "ph10" but a
        /// bare "b".
        /// </summary>
        protected override void OnFrame() => Frames.Add(State() + (Pointer.Pressed || Pointer.Released ? Pointer.Position.X : ""));
        protected override void OnFixedStep() => Steps.Add(State());
    }

    /// <summary>
    /// Two taps queued at once spread over four frames, the key comes in the fifth, and the empty
    /// sixth leaves the blank at the end. The step in the third frame gathers press, release and
    /// press to "phr", and the one in the sixth has the last release left. The back key does not
    /// reach a step.
    /// </summary>
    [Fact]
    public void PressAndReleaseNeverFallIntoOneFrameAndStepsMissNone()
    {
        var watch = Put<Watch>();
        Frame(0.02); // from here on every third frame has a step
        watch.Frames.Clear();
        watch.Steps.Clear();
        Pointer.Tap(new Vector2(10, 0));
        Pointer.Move(new(30, 0));
        Pointer.Tap(new Vector2(20, 0));
        Keys.Press(Key.Escape);
        for (int i = 0; i < 6; i++) Frame(0.02 / 3);
        Assert.Equal("ph10 r10 ph20 r20 b ", string.Join(" ", watch.Frames));
        Assert.Equal("phr r", string.Join(" ", watch.Steps));
        Assert.Equal(0, Touches.Count);
    }

    /// <summary>
    /// A click needs press and release over the same widget; where the pointer has been in between
    /// does not matter.
    /// </summary>
    [Fact]
    public void WidgetsHearPressReleaseAndThenClickOnlyOverThemselves()
    {
        var a = Widget("a", 0, 0);
        Widget("b", 200, 0);
        Pointer.Tap(a.Node);
        Play(0.1);
        Assert.Equal("a down, a up, a click", Heard());
        // The release over b goes to a, which had the press, and b hears nothing at all.
        Pointer.Press(At(0, 0));
        Pointer.Move(At(200, 0));
        Pointer.Release(At(200, 0));
        Play(0.1);
        Assert.Equal("a down, a up", Heard());
        Pointer.Press(At(0, 0));
        Pointer.Move(At(200, 0));
        Pointer.Release(At(30, 0)); // back again
        Play(0.1);
        Assert.Equal("a down, a up, a click", Heard());
    }

    [Fact]
    public void TheTopmostWidgetSwallowsThePress()
    {
        var behind = Widget("behind", 0, 0, 600);
        var front = Widget("front", 0, 0, 300);
        Widget("inside", 0, 0, 100, front.Node);
        Pointer.Tap(behind.Node);
        Play(0.1);
        Assert.Equal("inside down, inside up, inside click", Heard());
        // 120 is outside "inside", which ends at 50, but still within "front", which ends at 150.
        Pointer.Tap(At(120, 0));
        Play(0.1);
        Assert.Equal("front down, front up, front click", Heard());
        behind.Node.MoveToLast();
        Pointer.Tap(At(0, 0));
        Play(0.1);
        Assert.Equal("behind down, behind up, behind click", Heard());

        var cover = Scene.Add(Canvas.Make("Cover"));
        cover.Get<Canvas>()!.SortingLayer = SortingLayer.Cover;
        cover.Index = 0; // the layer counts, not the tree
        var shade = Widget("shade", 0, 0, 100, cover);
        // With its Ear off, the Blocker alone takes the press: the tap at 0 is heard by nobody,
        // while the one at 120 misses the shade, which ends at 50, and reaches "behind".
        shade.Node.Add<Blocker>();
        shade.IsOn = false;
        Pointer.Tap(At(0, 0));
        Pointer.Tap(At(120, 0));
        Play(0.1);
        Assert.Equal("behind down, behind up, behind click", Heard());

        // A group that takes no pointer lets the press through, Blocker or not.
        shade.Node.Add<CanvasGroup>().TakesPointer = false;
        Pointer.Tap(At(0, 0));
        Play(0.1);
        Assert.Equal("behind down, behind up, behind click", Heard());
    }

    /// <summary>
    /// The widget gets its "up" as soon as it is lost, except when destroyed, and the real release
    /// afterwards adds neither a second "up" nor a click.
    /// </summary>
    [Theory]
    [InlineData("off", "a down, a up")]
    [InlineData("destroyed", "a down")]
    [InlineData("covered", "a down, a up")]
    [InlineData("focus lost", "a down, a up")]
    [InlineData("moved away", "a down, a up")]
    public void AWidgetThatIsLostWhilePressedIsReleasedButNotClicked(string how, string expected)
    {
        var a = Widget("a", 0, 0);
        Pointer.Press(At(0, 0));
        Frame();
        switch (how)
        {
            case "off": a.Node.IsOn = false; break;
            case "destroyed": a.Node.Destroy(); break;
            case "covered": Widget("cover", 0, 0); break;
            case "focus lost": RawInputs.Add(new(RawKind.FocusLost)); break;
            case "moved away": a.Node.X = 500; break;
        }
        Frame();
        // Puts the switched-off widget back under the pointer before the release, which must not
        // turn into a click even so.
        a.Node.IsOn = true;
        Pointer.Release(At(0, 0));
        Play(0.1);
        Assert.Equal(expected, Heard());
        Assert.False(Pointer.Held);
    }

    /// <summary>
    /// A throwing press handler must not cost the widget its release and click, and the single log
    /// line has to name the node by its path.
    /// </summary>
    [Fact]
    public void AHandlerThatThrowsIsLoggedAndEndsOnlyItself()
    {
        var a = Widget("a", 0, 0);
        ExpectError("OnPointer");
        a.Then = () => throw new InvalidOperationException("no");
        Pointer.Tap(a.Node);
        Play(0.1);
        Assert.Equal("a down, a up, a click", Heard());
        Assert.Contains("Canvas/a", Assert.Single(log));
    }

    /// <summary>
    /// The collider sits on a child while the Ear sits on its parent, so a press on a part has to
    /// find its way up to the figure.
    /// </summary>
    [Fact]
    public void FiguresArePressedThroughTheTouchAreaAlone()
    {
        var figure = new Node("figure") { Position = new(2, 1) };
        figure.Add<Ear>().Heard = heard;
        var part = new Node("part");
        part.SetParent(figure, keepWorldPlace: false);
        part.Add<CircleCollider>();
        Scene.Add(figure);
        var area = Widget("area", 0, 0, 1000);
        Pointer.Tap(figure);
        Play(0.1);
        Assert.Equal("area down, area up, area click", Heard());
        Assert.True(Pointer.OverControl);

        // Now the area passes the press on to a figure if one is there, and hears it itself where
        // there is none, as at 0, 0. It no longer counts as a control.
        area.Node.Add<PointerThrough>();
        Pointer.Tap(figure);
        Pointer.Tap(At(0, 0));
        Play(0.1);
        Assert.Equal("figure down, figure up, figure click, area down, area up, area click", Heard());
        Assert.False(Pointer.OverControl);

        // The figure stands at 2, 1 in the world; times UnitPixels this is its place on the
        // canvas, so the button covers it.
        Widget("button", 2 * Camera.UnitPixels, Camera.UnitPixels);
        Pointer.Tap(figure);
        Play(0.1);
        Assert.Equal("button down, button up, button click", Heard());
        Assert.True(Pointer.OverControl);
    }

    /// <summary>The first click opens or closes something, and the second meets what nobody has seen there yet.</summary>
    [Theory]
    [InlineData(0.15, 60)]
    [InlineData(2, 1)] // on a slow machine, which has shown nothing of it between them
    public void TheSecondHalfOfADoubleClickIsNotForWhatHasJustComeThere(double gap, double rate)
    {
        var door = Widget("door", 0, 0);
        var popup = Widget("popup", 0, 0, 600);
        // Lies exactly over the door once the popup is on, and would be hit by the second tap.
        var price = Widget("price", 0, 0, parent: popup.Node);
        foreach (var ear in new[] { door, price }) ear.Node.Add<Button>();
        popup.Node.IsOn = false;
        door.Node.Get<Button>()!.Clicked += () => popup.Node.IsOn = true;
        // The first tap opens the popup; the other two, 5 and 10 to the side, land on the price
        // and must be heard by nobody, not even by the door behind.
        for (int i = 0; i < 3; i++)
        {
            Pointer.Tap(At(5 * i, 0));
            Play(gap, rate);
        }
        Assert.Equal("door down, door up, door click", Heard());
        Play(0.1);
        Pointer.Tap(price.Node);
        Play(0.1);
        Assert.Equal("price down, price up, price click", Heard());
    }

    /// <summary>
    /// The counterpart to the double click: the bird was on show before it came under the pointer,
    /// so a quick second press does count. Its edge is first at 70, 20 beside the tap, and after
    /// the move at 20.
    /// </summary>
    [Fact]
    public void WhoMissesWhatFliesByCatchesItWithTheNextPress()
    {
        Widget("street", 0, 0, 900);
        var bird = Widget("bird", 120, 0, parent: Widget("sky", 0, 0, 0).Node);
        bird.Node.Add<Button>();
        Pointer.Tap(At(50, 0));
        Play(0.1);
        bird.Node.Position = new(70, 0);
        Pointer.Tap(At(50, 0));
        Play(0.1);
        Assert.Equal("street down, street up, street click, bird down, bird up, bird click", Heard());
    }

    /// <summary>
    /// The small button ends at 20. A tap 25 beyond its edge both ways still counts, one 30 beyond
    /// goes to the row behind.
    /// </summary>
    [Fact]
    public void SmallControlsCanBePressedALittleBesideThem()
    {
        var row = Widget("row", 0, 0, 600);
        row.Node.Add<Button>();
        var small = Widget("small", 0, 0, 40, row.Node);
        small.Node.Add<Button>();
        Pointer.Tap(At(45, -45));
        Pointer.Tap(At(50, 0));
        Play(0.1);
        Assert.Equal("small down, small up, small click, row down, row up, row click", Heard());
        // Begins at 30, so the tap at 35 is inside it and at the same time within the margin of
        // "small".
        var next = Widget("next", 60, 0, 60);
        next.Node.Add<Button>();
        Pointer.Tap(At(35, 0)); // what is hit exactly comes first
        Play(0.1);
        Assert.Equal("next down, next up, next click", Heard());
    }

    /// <summary>
    /// The canvas is 1920 high in a window of 700, and y points up on the canvas but down in the
    /// window. So 400, -800 from the centre at 800, 350 comes to about 946, 642. The moved camera
    /// must not shift it.
    /// </summary>
    [Fact]
    public void InAnyWindowWidgetsAreWhereTheyAreSeen()
    {
        Screen.Size = new(1600, 700);
        Put<Camera>().Node.Position = new(300, 40);
        var a = Widget("a", 400, -800, 90);
        Frame();
        Pointer.Tap(new Vector2(800 + 400 * 700 / 1920f, 350 + 800 * 700 / 1920f));
        Play(0.1);
        Assert.Equal("a down, a up, a click", Heard());
        Pointer.Tap(a.Node);
        Play(0.1);
        Assert.Equal("a down, a up, a click", Heard());
    }

    /// <summary>
    /// A second KeyDown without a KeyUp between is the key repeating and is no new press; after the
    /// KeyUp the next one counts again.
    /// </summary>
    [Fact]
    public void AHeldBackKeyCountsOnce()
    {
        bool After(RawKind kind)
        {
            RawInputs.Add(new(kind, Key: Key.Escape));
            Frame();
            return Keys.BackPressed;
        }
        Assert.Equal([true, false, false, true],
            new[] { RawKind.KeyDown, RawKind.KeyDown, RawKind.KeyUp, RawKind.KeyDown }.Select(After).ToList());
    }
}
