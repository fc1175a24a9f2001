/*
 * Tries small building blocks that the interface rests on: signals, a countdown, a badge and a
 * long list. Widgets are made from a scrap of template by Open, while signals are heard by a bare
 * Listener component. The tests then change the clock, a node's switch or the data and count what
 * reaches the handlers or the screen.
 */
namespace Grimhold.Tests;

public class SmallPartsTests : AppTest
{
    sealed class Listener : Component;

    /// <summary>
    /// The widget is 600 by 500. With cells of 100 and gaps of 10, five columns take 540 and a
    /// sixth wouldn't fit; the fifth row begins at 440 and is partly seen.
    /// </summary>
    T Open<T>(string inside) where T : Component
    {
        Add("widgets/Sample.xml", $"""<widget size="600 500">{inside}</widget>""");
        return Templates.Get("Sample").Copy(Scene.Add(Canvas.Make("canvas"))).GetBelow<T>()!;
    }

    [Fact]
    public void ASignalThatOutlivesTheWorldForgetsItsListeners()
    {
        var (signal, heard) = (new Signal(), "");
        Put<Listener>().Listen(signal, () => heard += "old");
        World.Restart();
        signal += () => heard += "new";
        signal.Raise();
        Assert.Equal("new", heard);
    }

    [Fact]
    public void ListenersHearUntilTheyAreGoneAndWatchersCatchUp()
    {
        var signal = new Signal();
        var one = Put<Listener>();
        var heard = 0;
        var shown = 0;
        Action hear = () => heard++;
        one.Listen(signal, hear);
        // The same handler is given twice but runs once for each raise.
        one.Listen(signal, hear);
        one.Watch(signal, () => shown++);
        signal.RaiseLater();
        signal.RaiseLater();
        // Watch has already run once on being set. The two later raises become a single one in the
        // next frame.
        Assert.Equal((0, 1), (heard, shown));
        Frame();
        Assert.Equal((1, 2), (heard, shown));

        one.Node.IsOn = false;
        // While the node is off, Listen still hears but Watch doesn't; it catches up once when the
        // node is on again.
        signal.Raise();
        Assert.Equal((2, 2), (heard, shown));
        one.Node.IsOn = true;
        Assert.Equal((2, 3), (heard, shown));

        one.Node.Destroy();
        signal.Raise();
        Frame();
        Assert.Equal((2, 3, false), (heard, shown, signal.HasHandlers));
    }

    [Fact]
    public void ACountdownGoesByTheClockAndEndsOnce()
    {
        var countdown = Open<Countdown>("<countdown/>");
        int ends = 0;
        countdown.Ended += () => ends++;
        countdown.To(Clock.Now.AddSeconds(62));
        Play(1.5);
        // 62 less 1.5 leaves 60.5 seconds, which is rounded up to 01:01.
        Assert.Equal(("01:01", 0), (countdown.lblTime.Text, ends));
        countdown.Node.IsOn = false;
        Clock.Set(Clock.Now.AddHours(1));
        countdown.Node.IsOn = true;
        Play(0.1);
        Assert.Equal(("00", 1), (countdown.lblTime.Text, ends));
    }

    [Fact]
    public void AHiddenBadgeGoesOnAsking()
    {
        var badge = Open<Badge>("<badge/>");
        int waiting = 0;
        badge.Ask(() => waiting);
        Assert.False(badge.Node.IsOn);
        // The badge has switched itself off at 0, yet it asks again within about a second. Counts
        // such as 120 are cut to 99+.
        foreach (var (count, text) in new[] { (3, "3"), (120, "99+") })
        {
            waiting = count;
            Play(1.05);
            Assert.Equal((true, text), (badge.Node.IsOn, badge.lblCount.Text));
        }
    }

    /// <summary>The list shows five cells across and five rows.</summary>
    [Fact]
    public void ALongListHasCellsOnlyForWhatIsSeen()
    {
        var list = Open<CellList>("""<longList cell="100" gap="10"><label cell="true"/></longList>""");
        int filled = 0;
        void Show(int count) => list.Show(Enumerable.Range(0, count), (Label cell, int item) => { cell.Text = $"{item}"; filled++; });
        // A cell counts if its top edge lies inside the view. Sorting by place is needed because
        // the order of the children needn't be the order of the items.
        int[] Seen() => [.. list.Node.Children
            .Where(cell => cell.IsOn && cell.Box!.WorldRect.Top < list.Node.Parent!.Box!.WorldRect.Top + 0.01f
                && cell.Box.WorldRect.Top > list.Node.Parent.Box.WorldRect.Bottom)
            .OrderByDescending(cell => cell.Position.Y).ThenBy(cell => cell.Position.X).Select(cell => int.Parse(cell.Get<Label>()!.Text))];

        Show(2000);
        Frame();
        Assert.Equal(Enumerable.Range(0, 25), Seen());
        list.ScrollTo(1002);
        Frame();
        // Five in a row puts item 1002 in the row that begins with 1000.
        Assert.Equal(Enumerable.Range(1000, 25), Seen());
        Assert.InRange(list.Node.ChildCount, 25, 40);

        filled = 0;
        // A row takes 110, so moving by 115 uncovers one or two rows. More than ten fillings would
        // mean that cells still in view were filled again.
        list.Node.Position += new Vector2(0, 115);
        Frame();
        Assert.InRange(filled, 5, 10);

        Show(7);
        Frame();
        Assert.Equal(Enumerable.Range(0, 7), Seen());
        Show(0);
        Assert.Empty(Seen());
    }
}
