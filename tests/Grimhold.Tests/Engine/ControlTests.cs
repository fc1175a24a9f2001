/*
 * Plays a user's input against the canvas controls: buttons, toggles, sliders, lists, pages, text
 * fields, swipes and drag and drop. Tests build widgets with Add, send input through Pointer, Keys
 * or RawInputs, and let frames pass so that it takes effect. Handlers write what they are told
 * into the shared list "heard", and Heard() gives it back joined by commas and starts afresh, so
 * the order of events is checked as well. Drag, List, RowAcross and Pages hold the set-up that
 * several tests share.
 */
namespace Grimhold.Tests.Engine;

public class ControlTests : CanvasTest
{
    static void Tap(Component c)
    {
        Pointer.Tap(c.Node);
        Play(0.1);
    }

    /// <summary>Drags from the middle of a widget, a step each frame.</summary>
    static void Drag(Node n, Vector2 way, int frames = 10, bool release = true, int rest = 0)
    {
        // The way is given with y upwards, as on the canvas. The press gets a frame of its own
        // before the first move. With "rest" the pointer then lies still for some frames, which
        // takes the speed out of the drag before it is let go.
        var from = Pointer.PixelOf(n);
        way.Y = -way.Y; // pixels count down
        Pointer.Press(from);
        Frame();
        for (int i = 1; i <= frames; i++)
        {
            Pointer.Move(from + way * i / frames);
            Frame();
        }
        for (int i = 0; i < rest; i++) Frame();
        if (release) Pointer.Release(from + way);
        Frame();
    }

    // ---------------------------------------------------------------- buttons

    [Fact]
    public void AButtonClicksByThePlayerAndByCodeAndIsSilentWhenDisabled()
    {
        var b = Add<Button>("b");
        int sounds = 0;
        Control.Sound = _ => sounds++;
        b.Clicked += () => heard.Add("click");
        b.Pressed += () => heard.Add("press");
        b.Released += () => heard.Add("release");
        Tap(b);
        Assert.Equal(("press, release, click", 1), (Heard(), sounds));
        var behind = Add<Button>("behind");
        // Index 0 puts it behind b at the same place, so a tap that fell through the disabled
        // button would be heard here.
        behind.Node.Index = 0;
        behind.Clicked += () => heard.Add("behind");
        b.IsInteractable = false;
        Tap(b);
        Assert.Equal(("", 1), (Heard(), sounds)); // nor does the one behind it hear of it
        // IsInteractable holds back the player only: a click by code still arrives.
        b.Click();
        Assert.Equal("click", Heard());
        b.IsInteractable = true;
        // The group sits on the canvas above the button, so b is blocked although its own flag is
        // true again.
        canvas.Add<CanvasGroup>().IsInteractable = false;
        Tap(b);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void AButtonGivesWayUnderTheFingerAndComesBack()
    {
        var b = Add<Button>("b");
        var text = Add<Label>("text", parent: b.Node);
        // A scale other than 1 shows that the push is relative: 2 becomes 1.92, which is 0.96 of
        // it, and coming back means 2 and not 1.
        b.Node.Scale = new(2);
        // The second round starts from what the first left behind, so a scale or a label that had
        // not come back fully would show up here.
        for (int i = 0; i < 2; i++)
        {
            Pointer.Press(At(0, 0));
            Play(0.08);
            Assert.Equal(1.92f, b.Node.Scale.X, 4);
            Assert.Equal(-8, text.Node.Y, 4);
            if (i == 0)
            {
                Pointer.Move(At(500, 0)); // slid off: it will not click
                Frame();
                Assert.False(b.IsPushed);
                Pointer.Move(At(10, 0));
                Frame();
                Assert.True(b.IsPushed);
            }
            Pointer.Release(At(0, 0));
            Frame();
            b.Node.StopTweens(); // as handlers do that end a pulse
            // The tween was stopped half way, so the button stands at some scale between. If the
            // new press took that for its resting scale, it would never get back to 2.
            Pointer.Tap(At(0, 0)); // again while it still swings back
            Play(0.3);
            Assert.Equal((new Vector2(2), 0f), (b.Node.Scale, text.Node.Y));
        }
        Pointer.Press(At(0, 0));
        Play(0.05);
        // The copy is taken while the button is pushed in, and must still get the resting scale
        // and label place, or it would stay small for good.
        var copy = b.Copy(canvas);
        Assert.Equal((new Vector2(2), 0f), (copy.Node.Scale, copy.Node.Child(0).Y));
        // Switched off there are no more frames to swing back in, so the resting state has to be
        // there at once.
        b.Node.IsOn = false;
        Assert.Equal((new Vector2(2), 0f), (b.Node.Scale, text.Node.Y));
    }

    [Fact]
    public void AHeldButtonRepeatsAndTheReleaseIsNoFurtherClick()
    {
        var b = Add<Button>("b");
        b.RepeatAfter = 0.3f;
        b.RepeatEvery = 0.1f;
        int clicks = 0;
        b.Clicked += () => clicks++;
        GameTime.Scale = 0; // also in a pause
        Pointer.Press(At(0, 0));
        // Clicks are due at 0.3, 0.4 and 0.5 s of holding: none by 0.28 s, three by 0.58 s. The
        // release adds none, and a fresh tap counts as one again.
        Play(0.28);
        Assert.Equal(0, clicks);
        Play(0.3);
        Assert.Equal(3, clicks);
        Pointer.Release(At(0, 0));
        Play(0.5);
        Assert.Equal(3, clicks);
        Tap(b);
        Assert.Equal(4, clicks);
    }

    // ---------------------------------------------------------------- toggles

    Toggle Choice(string name, float x, ToggleGroup group, bool on = false)
    {
        var t = Add<Toggle>(name, x, parent: group.Node);
        // Set before the handler is added and without a report, so the set-up leaves nothing in
        // "heard".
        t.SetSilently(on);
        t.Changed += v => heard.Add($"{name} {(v ? "on" : "off")}");
        return t;
    }

    [Fact]
    public void AToggleReportsOtherValuesOnlyAlsoHiddenButNotSilentOnes()
    {
        var t = Add<Toggle>("t");
        t.Changed += v => heard.Add(v ? "on" : "off");
        // A toggle starts off, so this is no change. Then come "on" from the first true, "off"
        // while hidden, nothing from SetSilently, and "off" from the tap, which finds the toggle
        // on.
        t.Value = false;
        t.Value = true;
        t.Value = true;
        t.Node.IsOn = false;
        t.Value = false;
        t.SetSilently(true);
        t.Node.IsOn = true;
        Tap(t);
        Assert.Equal("on, off, off", Heard());
        // The handler that throws stands between two others. The error goes to the log once, and
        // the handler after it is still called.
        ExpectError("broken");
        t.Changed += _ => throw new InvalidOperationException("broken");
        t.Changed += _ => heard.Add("after");
        Tap(t);
        Assert.Equal("on, after", Heard());
        Assert.Single(log);
    }

    [Fact]
    public void InAGroupTheOldOneGoesOffFirstAndAClickNeverLeavesNone()
    {
        var group = Add<ToggleGroup>("group");
        var (a, b) = (Choice("a", -300, group, on: true), Choice("b", 300, group));
        // A tap on the chosen one would switch it off and leave the group with none, so nothing
        // happens and nothing is reported.
        Tap(a);
        Assert.Equal("", Heard());
        Tap(b);
        Assert.Equal("a off, b on", Heard());
        a.Value = true;
        Assert.Equal("b off, a on", Heard());

        // Lists grow by copying a cell, which may be the chosen one.
        var copy = a.Copy(group.Node);
        Assert.Equal((true, false, ""), (a.Value, copy.Value, Heard()));
        copy.Value = true;
        Assert.Equal("a off", Heard());
        copy.Value = false; // code can
        Assert.Equal((false, false, false), (a.Value, b.Value, copy.Value));
        // None is on by now, so there is no "off" before this "on".
        Tap(b);
        Assert.Equal("b on", Heard());
    }

    // ---------------------------------------------------------------- slider

    [Fact]
    public void ASliderStaysInItsRangeAndReportsEveryChange()
    {
        var s = Add<Slider>("s", width: 400);
        s.Changed += v => heard.Add(FormattableString.Invariant($"{v:0.##}"));
        // The value is held at 1 for now, but the 7 is remembered and reported as soon as Max
        // allows it. After that 12 is cut to 10, the second 10 is no change, and NaN becomes 0.
        s.Value = 7; // a range that comes later must not cost the value
        s.Max = 10;
        s.Value = 12;
        s.Value = 10;
        s.Value = float.NaN;
        Assert.Equal("1, 7, 10, 0", Heard());
        s.IsWhole = true;
        Pointer.Tap(At(-100, 0)); // a quarter of the way: 2.5 falls on the even neighbour
        Play(0.1);
        Assert.Equal("2", Heard());
        // The first of the four steps is 500 pixels, already past the right end 200 from the
        // middle, so the value goes straight to 10. No 5 is heard, so the press in the middle does
        // not set a value by itself.
        Drag(s.Node, new(2000, 0), frames: 4);
        Assert.Equal("10", Heard());
        // With whole numbers a step down is 1. The drag after it meets a disabled slider and
        // changes nothing.
        s.Decrease();
        s.IsInteractable = false;
        Drag(s.Node, new(-100, 0));
        Assert.Equal(("9", 9f), (Heard(), s.Value));
    }

    // ---------------------------------------------------------------- lists

    (ScrollList List, Box Content) List(int cells)
    {
        // The window is 500 high and a cell 100, so a list of n cells can scroll by n * 100 - 500:
        // 2500 for 30 cells, 500 for 10, 300 for 8.
        var list = Add<ScrollList>("list", width: 400, height: 500);
        (list.IsVertical, list.IsHorizontal) = (true, false);
        var content = Add<FitSize>("content", parent: list.Node).Node.Box!;
        // Anchored to the upper left corner with its pivot there too, the content's Anchored.Y is
        // the distance scrolled down, 0 being the top.
        content.Anchor = content.Pivot = new(0, 1);
        content.Anchored = default;
        content.Node.Add<Column>();
        for (int i = 0; i < cells; i++)
        {
            var b = Add<Button>("cell" + i, width: 100, height: 100, parent: content.Node);
            b.Clicked += () => heard.Add(b.Node.Name);
        }
        // The layout needs a frame before the content has the height of its cells.
        Frame();
        return (list, content);
    }

    [Fact]
    public void AListTakesDragsOverFromItsCellsAndGlidesOn()
    {
        var (list, content) = List(30);
        Tap(content.Node.Child(2).Get<Button>()!);
        Assert.Equal("cell2", Heard());
        Drag(content.Node.Child(3), new(0, 200), release: false);
        Assert.Equal(190, content.Anchored.Y, 0.1f); // the 10 units before it was a drag are not made up for
        // Let go while moving, so the list keeps its speed: it is past 195 after 0.05 s and comes
        // to rest somewhere further on. The cell under the finger must not click.
        Pointer.Release(Pointer.Position);
        Play(0.05);
        Assert.True(list.IsMoving && content.Anchored.Y > 195);
        Play(3);
        Assert.False(list.IsMoving);
        Assert.InRange(content.Anchored.Y, 300, 1000);
        Assert.Equal("", Heard());

        float at = content.Anchored.Y;
        Drag(content.Node.Child(8), new(0, 100), rest: 20); // held still before it is let go
        Play(1);
        Assert.Equal(at + 90, content.Anchored.Y, 1f);
        Drag(content.Node.Child(8), new(90, 0)); // sideways is none of its business: the cell was pressed
        Assert.Equal(at + 90, content.Anchored.Y, 1f);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void BeyondItsEndsAListPullsBack()
    {
        var (list, content) = List(8);
        Drag(content.Node.Child(1), new(0, -300), release: false);
        // The finger pulled 300 past the top, yet the content follows less than 200 of it: beyond
        // an end the list resists.
        Assert.InRange(content.Anchored.Y, -200, -100);
        Pointer.Release(Pointer.Position);
        Play(1);
        Assert.Equal(0, content.Anchored.Y, 0.01f);
        Drag(content.Node.Child(3), new(0, 390), frames: 3); // thrown against the end
        Play(3);
        // Eight cells leave 300 to scroll, and the throw ends exactly there. VerticalPosition
        // counts the other way: 1 is the top, 0 the bottom.
        Assert.Equal((300f, 0f), (MathF.Round(content.Anchored.Y, 2), list.VerticalPosition));
        Assert.False(list.IsMoving);
    }

    [Fact]
    public void PositionsSetByCodeEndTheGlide()
    {
        var (list, content) = List(30);
        Drag(content.Node.Child(3), new(0, 300), frames: 3);
        Assert.True(list.IsMoving);
        // Set while the list still glides. If the glide went on, the place would not be 700 a
        // second later.
        content.Anchored = new(0, 700);
        Play(1);
        Assert.Equal(700, content.Anchored.Y);
        list.VerticalPosition = 1;
        Assert.Equal((0f, 1f), (content.Anchored.Y, list.VerticalPosition));
        // A quarter up from the bottom is three quarters down from the top: 0.75 * 2500 = 1875.
        list.VerticalPosition = 0.25f;
        Assert.Equal(1875, content.Anchored.Y, 0.01f);
        content.Anchored = new(0, 99999); // too far: it comes back
        Play(2);
        Assert.Equal(2500, content.Anchored.Y, 0.01f);
        // Five cells of 100 fill the window of 500 exactly, so the scroll range is 0, and the list
        // stands at the top after a single frame.
        for (int i = 5; i < 30; i++) content.Node.Child(i).IsOn = false;
        Frame(); // nothing left to scroll: no swinging into place
        Assert.Equal((0f, 1f), (content.Anchored.Y, list.VerticalPosition));
        for (int i = 5; i < 30; i++) content.Node.Child(i).IsOn = true;
        list.VerticalPosition = 0; // the new cells count at once
        Assert.Equal(2500, content.Anchored.Y, 0.01f);
        // The seven cells above it take 700, so its upper edge comes to the top of the window.
        list.Show(content.Node.Child(7));
        Assert.Equal(700, content.Anchored.Y, 0.01f);
    }

    [Fact]
    public void TheWheelRollsTheListUnderThePointerUpToItsEnds()
    {
        var (list, content) = List(10);
        void Roll(float steps)
        {
            RawInputs.Add(new(RawKind.Wheel, Amount: steps));
            Play(1);
        }
        Pointer.Move(Pointer.PixelOf(list.Node));
        Roll(-1);
        Assert.InRange(content.Anchored.Y, 100, 250);
        // Nine steps would go past the end at 500. The wheel stops right there, with no pull back
        // as after a drag.
        Roll(-9);
        Assert.Equal((500f, false), (content.Anchored.Y, list.IsMoving));
        // The list reaches 250 up from the middle, so the pointer is now outside it and the wheel
        // does nothing.
        Pointer.Move(At(0, 900));
        Roll(1);
        Assert.Equal(500, content.Anchored.Y);
    }

    [Fact]
    public void TheSidewaysWheelMovesTheRowAndNotTheListRoundIt()
    {
        var (_, rows) = List(20);
        var (across, content) = RowAcross(rows);
        Pointer.Move(Pointer.PixelOf(across.Node));
        RawInputs.Add(new(RawKind.SideWheel, Amount: 1));
        Play(1);
        Assert.InRange(content.Anchored.X, -200, -100);
        // Rolled back past its beginning, the row stops at 0 and does not hand the rest to the
        // list round it.
        RawInputs.Add(new(RawKind.SideWheel, Amount: -9));
        Play(1);
        Assert.Equal((0f, 0f), (content.Anchored.X, rows.Anchored.Y));
        // A row has no other direction, so the plain wheel moves it too while the pointer is over
        // it.
        RawInputs.Add(new(RawKind.Wheel, Amount: -1));
        Play(1);
        Assert.InRange(content.Anchored.X, -200, -100);
    }

    (ScrollList List, Box Content) RowAcross(Box rows)
    {
        var across = Add<ScrollList>("across", width: 400, height: 100, parent: rows.Node);
        // As the second child it takes the place of a cell near the top, where the pointer can
        // reach it.
        across.Node.Index = 1;
        (across.IsVertical, across.IsHorizontal) = (false, true);
        var content = Add<FitSize>("content", parent: across.Node).Node.Box!;
        content.Anchor = content.Pivot = new(0, 1);
        content.Anchored = default;
        content.Node.Add<Row>();
        // Ten cells of 100 in a window of 400 leave 600 to scroll. Moving on makes Anchored.X
        // negative.
        for (int i = 0; i < 10; i++) Add<Button>("b", width: 100, height: 100, parent: content.Node);
        Frame();
        return (across, content);
    }

    /// <summary>
    /// A finger comes out of nowhere and leaves nothing behind; what can't be pressed is never lit, and neither are whole pages.
    /// </summary>
    [Fact]
    public void OnlyTheButtonUnderTheMouseIsLit()
    {
        // It covers the middle and lies under the other two, so it would be lit in most of these
        // steps if its size did not rule it out.
        var page = Add<Button>("page", width: 1000, height: 1500);
        var (one, two) = (Add<Button>("one", 0, 300, 200, 100), Add<Button>("two", 0, -300, 200, 100));
        Button[] all = [page, one, two];
        void Lit(params Button[] expected)
        {
            Frame();
            Assert.Equal(expected, all.Where(button => button.IsUnderMouse));
        }
        Pointer.Move(Pointer.PixelOf(one.Node));
        Lit(one);
        Pointer.Tap(one.Node);
        Play(0.5);
        Lit(one);
        Pointer.Move(At(0, 0));
        Lit();
        Pointer.Move(Pointer.PixelOf(two.Node));
        Lit(two);
        two.IsInteractable = false;
        Play(0.2);
        Lit();
        two.IsInteractable = true;
        // The tap is on "one" while the mouse was last over "two". Afterwards neither is lit,
        // until the mouse moves again.
        Pointer.Tap(one.Node);
        Play(0.5);
        Lit();
        Pointer.Move(Pointer.PixelOf(two.Node));
        Lit(two);
        RawInputs.Add(new(RawKind.PointerLeft));
        Lit();
    }

    [Fact]
    public void AListAcrossKeepsToItsDirectionWithinAListDown()
    {
        var (_, rows) = List(20);
        var (across, content) = RowAcross(rows);
        // The larger part of the way decides whose drag it is: 110 across goes to the row, less
        // the 10 before it counts as a drag, so -100. The second drag is mostly upwards and goes
        // to the list outside, leaving the row at 100 of its 600.
        Drag(content.Node.Child(1), new(-110, 20), rest: 20);
        Assert.Equal((-100f, 0f), (MathF.Round(content.Anchored.X), rows.Anchored.Y));
        Drag(content.Node.Child(2), new(-20, 110), rest: 20);
        Assert.Equal((-100f, 100f), (MathF.Round(content.Anchored.X), MathF.Round(rows.Anchored.Y)));
        Assert.Equal(1 / 6f, across.HorizontalPosition, 0.01f);
    }

    // ---------------------------------------------------------------- pages

    PageView Pages(int count)
    {
        var view = Add<PageView>("pages", width: 400, height: 300);
        // The content is only 10 wide, so the pages cannot owe their places to its width.
        var content = Add<Box>("content", width: 10, height: 300, parent: view.Node);
        for (int i = 0; i < count; i++) Add<Button>("page" + i, width: 380, height: 300, parent: content.Node);
        // "start" comes with any movement, "page" when another page becomes the current one, "end"
        // when the view has come to rest.
        view.ChangeStarted += () => heard.Add("start");
        view.Changed += p => heard.Add("page " + p);
        view.ChangeEnded += p => heard.Add("end " + p);
        Frame();
        return view;
    }

    [Fact]
    public void PagesGlideToWholeOnesAndTellOfIt()
    {
        var view = Pages(4);
        Assert.Equal(0, view.CurrentPage);
        Drag(view.Node, new(-80, 0), frames: 3); // a flick is enough
        Play(1);
        Assert.Equal("start, page 1, end 1", Heard());
        Assert.Equal(0, view.Content!.Node.Child(1).WorldPosition.X, 0.01f);
        // Without speed the distance decides, and 80 is less than half a page. The view still
        // starts and ends, but names no new page.
        Drag(view.Node, new(-80, 0), rest: 20); // slowly and not half way: back again
        Play(1);
        Assert.Equal("start, end 1", Heard());
        // On the way from 1 to 3 the view passes 2 and reports it. After 0.2 of the 0.3 s it still
        // moves.
        view.GoTo(3, 0.3f);
        Play(0.2);
        Assert.True(view.IsMoving);
        Play(0.15);
        Assert.Equal("start, page 2, page 3, end 3", Heard());
        Drag(view.Node, new(-300, 0));
        Play(1);
        Assert.Equal(3, view.CurrentPage);
        heard.Clear();
        view.Content.Node.Child(0).IsOn = false; // hidden pages keep their place
        Frame();
        // With no time to glide it is there before GoTo returns, and the page between is not
        // reported.
        view.GoTo(1, 0);
        Assert.Equal("start, page 1, end 1", Heard());
        Assert.Equal(0, view.Content.Node.Child(1).WorldPosition.X, 0.01f);
    }

    [Fact]
    public void ACarouselMakesCardsSmallerTowardsTheSides()
    {
        var view = Add<Carousel>("cards", width: 600, height: 300);
        view.Gap = 20;
        var content = Add<Box>("content", parent: view.Node);
        // Cards of 180 with a gap of 20 stand 200 apart. One card away is already the smallest
        // scale, and card 4, two away, is no smaller.
        for (int i = 0; i < 5; i++) Add<Image>("card", width: 180, height: 300, parent: content.Node);
        Frame();
        view.GoTo(2, 0.1f);
        Play(0.2);
        Assert.Equal((2, 1f, 0.7f, 0.7f), (view.CurrentPage, view.ScaleOf(2, 0.7f), view.ScaleOf(1, 0.7f), view.ScaleOf(4, 0.7f)));
        // Half of those 200 off the middle gives half the loss: 1 - 0.3 / 2 = 0.85.
        content.Node.X -= 100;
        Assert.Equal(0.85f, view.ScaleOf(2, 0.7f), 0.001f);
    }

    // ---------------------------------------------------------------- text

    [Fact]
    public void ATextFieldTakesTypedAndPastedLettersUpToItsLength()
    {
        var field = Add<TextInput>("field");
        field.Label = Add<Label>("text", parent: field.Node);
        field.MaxLength = 9;
        field.Changed += heard.Add;
        field.Submitted += t => heard.Add("sent " + t);
        // The field has no focus yet, so this letter must not show up in what is heard later.
        Keys.Type("x");
        Frame();
        Tap(field);
        Keys.Type("né");
        Keys.Press(Key.Left);
        Keys.Type("o");
        Play(0.1);
        Assert.Equal("n, né, noé", Heard());
        // Tab and line break are dropped. The three letters there leave room for six of the nine,
        // so the paste ends after "<b>". As the label is plain, that shows as letters and not as
        // markup.
        Device.Clipboard = "A\tB\r\nC<b>D🏰E";
        Keys.Press(Key.End);
        Keys.Press(Key.V, control: true);
        Play(0.1);
        Assert.Equal("noéABC<b>", field.Text);
        Assert.Equal((true, field.Text), (field.Label.IsPlain, field.Label.Text));
        // The castle takes two chars: eight digits and two make 10, over the limit of 9. Cutting
        // at 9 would leave half a surrogate pair, so it is left out whole, pasted in or typed.
        field.Text = "12345678🏰"; // half a letter is none
        Assert.Equal("12345678", field.Text);
        Keys.Type("🏰");
        Play(0.1);
        Assert.Equal("12345678", field.Text);
        // The astronaut is five chars joined into one picture, and a single Backspace has to
        // remove them all.
        field.Text = "👩‍🚀é";
        Keys.Press(Key.Backspace);
        Keys.Press(Key.Backspace);
        Play(0.1);
        Assert.Equal("", field.Text);
        field.Kind = InputKind.Digits;
        heard.Clear();
        // The "a" is refused without a report. The empty entry in what is heard is the cut, which
        // leaves nothing in the field, and the 8 is lost because Enter ends the typing.
        Keys.Type("1a2");
        Keys.Press(Key.A, control: true);
        Keys.Press(Key.X, control: true);
        Keys.Type("7");
        Keys.Press(Key.Enter);
        Keys.Type("8");
        Play(0.1);
        Assert.Equal("1, 12, , 7, sent 7", Heard());
        Assert.Equal("12", Device.Clipboard);
        Pointer.Tap(At(90, 0)); // behind the last letter
        Play(0.1);
        Keys.Type("9");
        // The 9 and the press that takes the focus away arrive together. The letter came first and
        // still counts.
        Pointer.Press(At(0, 500)); // elsewhere, in the same frame
        Frame();
        Assert.Equal(("79", false), (field.Text, field.IsFocused));
    }

    /// <summary>As Korean is typed: each syllable grows, and is done when the next one begins.</summary>
    [Fact]
    public void ATextFieldShowsWhatIsStillComposed()
    {
        var field = Add<TextInput>("field");
        field.MaxLength = 3;
        field.Text = "x";
        field.Focus();
        // Each form replaces the one before it, so three forms add one syllable to the x.
        foreach (var form in new[] { "ㅎ", "하", "한" }) Compose(form);
        Assert.Equal("x한", field.Text);
        Compose("");
        Keys.Type("한");
        Compose("그");
        Keys.Press(Key.Backspace); // meant for the system, which answers with the next form
        Compose("ㄱ");
        Compose("글");
        Pointer.Tap(field.Node);
        Play(0.1);
        Assert.Equal("x한글", field.Text);
        Keys.Type("글");
        Compose("다"); // has no room
        Assert.Equal("x한글", field.Text);
        Compose("");
        field.Unfocus();
        Assert.Equal("x한글", field.Text);

        static void Compose(string form)
        {
            // The zero letter begins a new form and throws away the old one. An empty form
            // therefore just clears what was being composed.
            foreach (char letter in "\0" + form) RawInputs.Add(new(RawKind.Composed, Letter: letter));
            Frame();
        }
    }

    // ---------------------------------------------------------------- swipes, drag and drop

    [Theory]
    [InlineData(-90, 20, SwipeTouchDirection.Left)]
    [InlineData(90, 20, SwipeTouchDirection.Right)]
    [InlineData(20, 200, SwipeTouchDirection.Up)]
    [InlineData(20, -90, SwipeTouchDirection.Down)]
    public void SwipesHaveADirection(float x, float y, SwipeTouchDirection expected)
    {
        var area = Add<SwipeArea>("area", width: 800, height: 800);
        var swipes = new List<SwipeTouchDirection>();
        area.Swiped += swipes.Add;
        var button = Add<Button>("b", parent: area.Node); // a swipe may begin on a button
        button.Clicked += () => heard.Add("click");
        // Drag takes y upwards, so (20, 200) is a swipe up. The larger of the two parts gives the
        // direction.
        Drag(button.Node, new(x, y));
        Assert.Equal([expected], swipes);
        // 30 pixels are too short for a swipe, so the list stays at one entry.
        Drag(button.Node, new(30, 0));
        Assert.Single(swipes);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void WhatIsDroppedLandsOnTheTargetThatTakesIt()
    {
        var slot = Add<DropTarget>("slot", 0, 400);
        slot.Highlight = Add<Image>("light", parent: slot.Node).Node;
        slot.Highlight.IsOn = false;
        var locked = Add<DropTarget>("locked", 0, 700);
        // It lies under the pointer at the end of the second drag but refuses the load, so the
        // source is told null, just as if there were no target.
        locked.Accepts = _ => false;
        var hero = Add<DragSource>("hero");
        hero.Load = "Bram";
        foreach (var target in new[] { slot, locked }) target.Dropped += s => heard.Add($"{s.Load} on {target.Node.Name}");
        hero.Ended += t => heard.Add(t is null ? "missed" : "done");
        hero.Node.Add<Button>().Clicked += () => heard.Add("click");

        // This stops 10 short of the slot's middle, with the pointer still held: the highlight
        // shows before anything is dropped.
        Drag(hero.Node, new(0, 390), release: false);
        Assert.True(slot.Highlight.IsOn);
        Pointer.Release(Pointer.Position);
        Play(0.3);
        Assert.Equal("Bram on slot, done", Heard());
        Assert.Equal((false, Vector2.Zero), (slot.Highlight.IsOn, hero.Node.Position));
        Drag(hero.Node, new(0, 700));
        Assert.Equal("missed", Heard());
        Play(0.3);
        // The hero is a button as well. Neither drag counted as a click, and a plain tap still
        // does.
        Tap(hero);
        Assert.Equal("click", Heard());
    }
}
