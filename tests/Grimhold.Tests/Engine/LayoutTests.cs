/*
 * Tests how boxes are placed: by anchors, by rows, columns and grids, by fitting to their content,
 * and before the camera. Most tests hang boxes below one canvas with Add, run Frame or ForceLayout
 * where groups have to work, and compare the string from Places with the expected one. Those
 * strings count down from the upper left corner, while node positions count up, so signs differ
 * between the two. Unless a test says otherwise, a box hangs by its middle from the middle of its
 * parent.
 */
namespace Grimhold.Tests.Engine;

public class LayoutTests : WorldTest
{
    readonly Node canvas;

    public LayoutTests() => canvas = Scene.Add(Canvas.Make("Canvas"));

    static Box Add(Node parent, string name, float width = 100, float height = 100)
    {
        var node = new Node(name);
        var box = node.Add<Box>();
        box.Size = new(width, height);
        // Keeping the world place would change the distance to the anchor instead, and the box
        // would not start out in the middle of its parent.
        node.SetParent(parent, keepWorldPlace: false);
        return box;
    }

    /// <summary>
    /// The left and upper edge, width and height of each child within the parent, counted right and down from its upper left corner.
    /// </summary>
    static string Places(Node parent)
    {
        var own = parent.Box!.Rect;
        return string.Join(" | ", parent.Children.Where(c => c.IsOn).Select(c =>
        {
            var r = c.Box!.Rect;
            // Child positions and own.Left both count from the parent's pivot, so the difference
            // no longer depends on it. The invariant culture keeps the decimal point the same on
            // every machine.
            return FormattableString.Invariant($"{c.X + r.Left - own.Left:0.#} {own.Top - c.Y - r.Top:0.#} {r.Width:0.#} {r.Height:0.#}");
        }));
    }

    [Fact]
    public void AnchorsHoldWhenTheParentGetsAnotherSize()
    {
        var panel = Add(canvas, "panel", 400, 300);
        var corner = Add(panel.Node, "corner", 40, 40);
        corner.Anchor = corner.Pivot = new(1);
        // Counted from the upper right corner: the left edge is at 400 - 10 - 40 = 350 and the
        // upper one at 20.
        corner.Anchored = new(-10, -20);
        var page = Add(panel.Node, "page");
        // 24 on each side leaves 400 - 48 = 352 by 300 - 48 = 252.
        page.Stretch(24);
        var inside = Add(page.Node, "inside", 50, 50);
        inside.AnchorMin = new(0.5f, 0);
        inside.AnchorMax = new(1);
        // SizeDelta is added to the span of the anchors: half the page's width, and its full
        // height less 12. With the page at 552 by 452 that is 276 by 440.
        inside.SizeDelta = new(0, -12);
        Assert.Equal("350 20 40 40 | 24 24 352 252", Places(panel.Node));
        panel.Size = new(600, 500);
        Assert.Equal("550 20 40 40 | 24 24 552 452", Places(panel.Node));
        Assert.Equal(new(276, 440), inside.Size);
        // A new pivot moves the origin of the panel, but must not move the children against its
        // edges.
        panel.Pivot = new(0, 1);
        Assert.Equal("550 20 40 40 | 24 24 552 452", Places(panel.Node));
    }

    [Fact]
    public void AWidgetThatWasMovedByItsNodeStaysThereAndKeepsItsDistance()
    {
        var panel = Add(canvas, "panel", 400, 300);
        var box = Add(panel.Node, "box");
        box.Anchor = new(1, 0.5f);
        // The anchor is the middle of the right edge, 200 from the panel's middle. At a width of
        // 500 that edge lies at 250, so the box goes to 250 - 200 = 50.
        box.Node.WorldPosition = panel.Node.WorldPosition;
        Assert.Equal(new(-200, 0), box.Anchored);
        panel.Size = new(500, 300);
        Assert.Equal((new Vector2(-200, 0), new Vector2(50, 0)), (box.Anchored, box.Node.Position));

        var other = Add(canvas, "other", 100, 100);
        var before = box.Node.WorldPosition;
        box.Node.SetParent(other.Node);
        Assert.True((box.Node.WorldPosition - before).Length() < 1e-4f);
        Assert.Equal(0, box.Anchored.X, 2); // its place on the screen is now the middle of the other one's right edge

        var copy = panel.Node.CopyAt(new(1, 2), other.Node);
        Assert.True((copy.WorldPosition - new Vector2(1, 2)).Length() < 1e-4f);
    }

    /// <summary>
    /// Setups and results for three children of 60x40, 100x80 and 50x20 in a panel of 400x300. For
    /// the row in the middle, the children and two gaps take 230, so it begins at (400 - 230) / 2 =
    /// 85, and the first child at (300 - 40) / 2 = 130 from the top. The grid by rows fills its
    /// columns downwards with cells as large as the largest child, 100x80, and centres each child
    /// in its cell.
    /// </summary>
    static readonly Dictionary<string, (Action<Node> Set, string Expected)> lines = new()
    {
        ["row"] = (n => n.Add<Row>().Gap = 10, "0 0 60 40 | 70 0 100 80 | 180 0 50 20"),
        ["row in the middle"] = (n => Set(n.Add<Row>(), gap: 10, x: Align.Middle, y: Align.Middle),
            "85 130 60 40 | 155 110 100 80 | 265 140 50 20"),
        ["row at the end, padded"] = (n => Set(n.Add<Row>(), gap: 10, x: Align.End, y: Align.End).Padding = new(1, 2, 30, 40),
            "140 220 60 40 | 210 180 100 80 | 320 240 50 20"),
        ["row that shares its room"] = (n =>
        {
            var row = n.Add<Row>();
            row.Gap = 20;
            // Two gaps of 20 leave 360, so each child gets 120, and stretching gives it the full
            // height of 300.
            row.Grow = row.Stretch = true;
        }, "0 0 120 300 | 140 0 120 300 | 280 0 120 300"),
        ["row that wraps"] = (n =>
        {
            var row = n.Add<Row>();
            row.Gap = 10;
            row.LineGap = 5;
            row.Wrap = true;
            // The padding on the right leaves 180: the first two need 170 and fit, the third
            // wraps. Its line begins at 80 + 5 = 85, below the highest child of the first.
            row.Padding = new(0, 0, 220, 0);
        }, "0 0 60 40 | 70 0 100 80 | 0 85 50 20"),
        ["column"] = (n => n.Add<Column>().Gap = 10, "0 0 60 40 | 0 50 100 80 | 0 140 50 20"),
        ["column in the middle"] =
            (n => Set(n.Add<Column>(), gap: 10, x: Align.Middle, y: Align.End), "170 140 60 40 | 150 190 100 80 | 175 280 50 20"),
        ["grid of two columns"] = (n => Cells(n, 90, 70, gap: 10, columns: 2).LineGap = 20, "0 0 90 70 | 100 0 90 70 | 0 90 90 70"),
        ["grid with as many as fit"] = (n => Cells(n, 150, 70, gap: 10).AlignX = Align.Middle, "45 0 150 70 | 205 0 150 70 | 45 80 150 70"),
        ["grid by rows, own sizes"] = (n => { var g = n.Add<Grid>(); g.Rows = 2; g.Gap = 10; }, "20 20 60 40 | 0 90 100 80 | 135 30 50 20"),
        ["grid that grows"] = (n => Cells(n, 10, 50, gap: 20, columns: 2).Grow = true, "0 0 190 50 | 210 0 190 50 | 0 70 190 50"),
    };

    /// <summary>
    /// With columns left at 0, as many cells as fit go side by side: two of 150 with a gap of 10
    /// take 310 of 400. Unless LineGap is set, Gap also separates the lines.
    /// </summary>
    static Grid Cells(Node node, float width, float height, float gap, int columns = 0)
    {
        var grid = node.Add<Grid>();
        grid.CellSize = new(width, height);
        grid.Columns = columns;
        grid.Gap = gap;
        return grid;
    }

    static Group Set(Group g, float gap, Align x, Align y)
    {
        g.Gap = gap;
        g.AlignX = x;
        g.AlignY = y;
        return g;
    }

    /// <summary>
    /// Hands out only the names, and the test looks up the delegates itself, as xUnit cannot
    /// serialize those to list each case.
    /// </summary>
    public static TheoryData<string> Lines => [.. lines.Keys];

    [Theory, MemberData(nameof(Lines))]
    public void GroupsLineUpTheirChildren(string name)
    {
        var panel = Add(canvas, "panel", 400, 300);
        Add(panel.Node, "a", 60, 40);
        // So large that every expected place would be wrong if a group counted children that are
        // off.
        Add(panel.Node, "off", 999, 999).Node.IsOn = false;
        // This pivot and the next child's anchor differ from the middle, to show that groups place
        // by edges whatever these are.
        Add(panel.Node, "b", 100, 80).Pivot = new(0, 1);
        Add(panel.Node, "c", 50, 20).Anchor = new(1, 0);
        lines[name].Set(panel.Node);
        Frame();
        Assert.Equal(lines[name].Expected, Places(panel.Node));
    }

    /// <summary>A text that breaks: each letter is 20 wide, and each line 30 high.</summary>
    class Words : Component, IMeasured
    {
        int letters;
        /// <summary>
        /// Changed tells the layout that the measure is out of date; without it a new count would
        /// not reach the sizes.
        /// </summary>
        public int Letters { get => letters; set { letters = value; Node.Changed(); } }

        public Vector2 Measure(float width)
        {
            // Letters per line, at least one and at most all of them, so Letters must be 1 or
            // more. For 25 letters in a width of 200 that is 10, which makes three lines, 90 high.
            int line = (int)Math.Clamp(width / 20, 1, letters);
            return new(line * 20, (letters + line - 1) / line * 30);
        }
    }

    [Fact]
    public void NestedGroupsFitTheirContentFromTheInsideOut()
    {
        // A popup as high as its content: a title, a text in the width of the popup, and a row of buttons in the middle.
        var popup = Add(canvas, "popup", 240, 10);
        var column = popup.Node.Add<Column>();
        column.Gap = 10;
        column.Padding = 20;
        // Children get the inner width, 240 - 2 * 20 = 200, and the text needs that before it can
        // tell its height.
        column.Stretch = true;
        popup.Node.Add<FitSize>().FitWidth = false;
        Add(popup.Node, "title", 50, 40);
        var text = Add(popup.Node, "text", 10, 10).Node.Add<Words>();
        text.Letters = 25;
        text.Node.Add<FitSize>(); // the column says how wide
        var row = Add(popup.Node, "row", 10, 10).Node;
        Set(row.Add<Row>(), gap: 4, x: Align.Middle, y: Align.Start);
        row.Add<FitSize>();
        Add(row, "yes", 50, 60);
        Add(row, "no", 50, 44);
        Frame();
        Assert.Equal("20 20 200 40 | 20 70 200 90 | 20 170 200 60", Places(popup.Node));
        Assert.Equal("48 0 50 60 | 102 0 50 44", Places(row));
        // The height is 20 + 40 + 10 + 90 + 10 + 60 + 20 = 250.
        Assert.Equal(new(240, 250), popup.Size);

        text.Letters = 5;
        row.Child(0).IsOn = false;
        column.Gap = 0;
        // Now the text has one line of 30 and the row is only as high as "no", 44, so the popup is
        // 20 + 40 + 30 + 44 + 20 = 154 high.
        popup.Node.ForceLayout(); // at once
        Assert.Equal("20 20 200 40 | 20 60 200 30 | 20 90 200 44", Places(popup.Node));
        Assert.Equal(new(240, 154), popup.Size);
        column.IsOn = false;
        row.Y = 0;
        column.IsOn = true; // switching it off and on lays out anew
        Frame();
        Assert.Equal("20 20 200 40 | 20 60 200 30 | 20 90 200 44", Places(popup.Node));
    }

    [Fact]
    public void TextsTooLongForTheirRowShareWhatThereIs()
    {
        var button = Add(canvas, "button", 200, 100);
        button.Node.Add<Row>().AlignX = Align.Middle;
        Add(button.Node, "icon", 50, 50);
        var label = Add(button.Node, "text").Node.Add<Label>();
        label.Node.Add<FitSize>();
        label.Text = "Go";
        Frame();
        float width = label.Node.Box!.Size.X;
        Assert.Equal(label.Measure().X, width);
        label.Text = "To the end of the world";
        Frame();
        // The icon takes 50 of 200, so the label gets 150 and breaks into two lines.
        Assert.Equal((150, 2), (MathF.Round(label.Node.Box.Size.X), label.Lines));
        Assert.StartsWith("0 ", Places(button.Node));
        label.Text = "Go";
        Frame();
        // The narrowed size must not stick: a short text gets its own width back.
        Assert.Equal(width, label.Node.Box.Size.X);
    }

    [Fact]
    public void PartsOfARowTakeSharesOfWhatIsLeftOrStandApart()
    {
        var panel = Add(canvas, "panel", 400, 100);
        panel.Node.Add<Row>();
        Add(panel.Node, "icon", 100, 100);
        Add(panel.Node, "bar", 5, 100).Node.Add<LayoutItem>().Share = 1;
        // The icon leaves 300, shared 1 to 2 as 100 and 200; the widths of 5 do not count. The
        // badge stands apart, so it takes no room and stays in the middle at (400 - 20) / 2 = 190.
        Add(panel.Node, "text", 5, 100).Node.Add<LayoutItem>().Share = 2;
        Add(panel.Node, "badge", 20, 20).Node.Add<LayoutItem>().Apart = true;
        Frame();
        Assert.Equal("0 0 100 100 | 100 0 100 100 | 200 0 200 100 | 190 40 20 20", Places(panel.Node));
    }

    [Fact]
    public void TheCanvasStandsBeforeItsCameraAndWidgetsMayHugTheWindow()
    {
        var camera = Put<Camera>();
        camera.Node.Position = new(30, -4);
        camera.HalfHeight = 4.5f;
        var edge = Add(canvas, "edge", 10, 20);
        edge.ToWindow = true;
        edge.Anchor = edge.Pivot = new(1, 0);
        Frame();
        Assert.Equal(new(30 + 4.5f * 1080 / 1920, -8.5f), edge.Node.WorldPosition);
        // The height sets the scale, 960 / 1920 = 0.5, so the window measures 3840 by 1920 canvas
        // units and its lower right corner lies at (1920, -960) from the middle. The canvas itself
        // keeps its size.
        Screen.Size = new(1920, 960); // half as large, with much room at the sides
        Frame();
        Assert.Equal(new(1920, -960), edge.Anchored + edge.Node.Position);
        Assert.Equal(new(1080, 1920), canvas.Box!.Size);
        Assert.Equal(new(1920, 960), Pointer.PixelOf(edge.Node, Vector2.Zero));
    }

    [Fact]
    public void NothingIsAllocatedWhileNothingChanges()
    {
        for (int i = 0; i < 20; i++)
        {
            var row = Add(canvas, "row", 400, 100).Node;
            row.Add<Row>();
            for (int k = 0; k < 10; k++) Add(row, "cell").Node.Add<Button>();
        }
        // Lets the first layout and whatever is set up once be over before counting begins.
        Play(0.5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        canvas.Child(3).Get<Row>()!.Gap = 3;
        // The first change may still allocate; only the second one is measured.
        Frame();
        before = GC.GetAllocatedBytesForCurrentThread();
        canvas.Child(3).Get<Row>()!.Gap = 5; // laying out anew needs no garbage either
        Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
