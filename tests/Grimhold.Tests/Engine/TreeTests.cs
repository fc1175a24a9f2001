/*
 * Checks the tree of nodes: places relative to a parent, the order of children, and copies of
 * nodes with their components. Cell carries one kind of state for each rule of copying, such as
 * text, a reference, a list, an event and a private counter. The copy tests fill a cell, copy it,
 * and look at what came along, what now points into the copy and what was left behind.
 */
namespace Grimhold.Tests.Engine;

public class TreeTests : WorldTest
{
    class Cell : Component
    {
        public string Text = "";
        public Node? Target;
        public List<Cell> Others = [];
        public event Action? Clicked;
        /// <summary>
        /// An event without handlers is null, which counts as 0.
        /// </summary>
        public int Handlers => Clicked?.GetInvocationList().Length ?? 0;
        int seen;
        public int Seen => seen;
        public void See() => seen++;
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 1e-4f, $"{expected} is not {actual}");

    [Fact]
    public void PlacesFollowParentsAndANewParentKeepsTheWorldPlace()
    {
        var a = Scene.Add(new Node("a") { Position = new(2, 1), Rotation = 90, Scale = new(2) });
        var b = new Node("b") { Position = new(1, 0) };
        b.SetParent(a, keepWorldPlace: false);
        // (1, 0) is doubled to (2, 0), turned by 90 degrees to (0, 2) and moved by (2, 1), which
        // gives (2, 3).
        Near(new(2, 3), b.WorldPosition);
        var c = Scene.Add(new Node("c") { Position = new(-1, -1), Rotation = -45, Scale = new(0.5f) });
        // To stay in place under c, b needs a turn of 135 degrees, as 135 - 45 = 90, and a scale
        // of 4, as 4 * 0.5 = 2.
        b.SetParent(c);
        Near(new(2, 3), b.WorldPosition);
        Assert.Equal(90, b.WorldRotation, 3);
        Near(new(2, 2), b.WorldScale);
        b.SetParent(a, keepWorldPlace: false);
        a.Position = Vector2.Zero;
        // With a at the origin only its scale of 2 changes the distance, whatever place b has kept
        // from c.
        Assert.Equal(2 * b.Position.Length(), b.WorldPosition.Length(), 3);
    }

    [Fact]
    public void AHalfTurnAboutYMirrorsTheObjectAndItsMoves()
    {
        var a = Scene.Add(new Node("a") { TiltY = 180 });
        Near(new(-3, 1), a.ToWorld(new(3, 1)));
        a.Translate(new(2, 0));
        Near(new(-2, 0), a.Position);
    }

    [Fact]
    public void ChildrenMoveByIndex()
    {
        var p = Scene.Add(new Node("p"));
        var kids = Enumerable.Range(0, 4).Select(i => new Node(i.ToString())).ToList();
        foreach (var k in kids) k.SetParent(p);
        // An index beyond the end means the last place: 0 1 2 3 becomes 1 2 3 0, and the next line
        // makes it 3 1 2 0.
        kids[0].Index = 99;
        kids[3].Index = 0;
        kids[1].Index = -1; // ignored
        Assert.Equal("3 1 2 0", string.Join(" ", p.Children.Select(c => c.Name)));
    }

    [Fact]
    public void ACopyPointsIntoItselfAndLeavesRunTimeStateBehind()
    {
        var row = new Node("row");
        var cell = row.Add<Cell>();
        var icon = new Node("icon") { Tag = "t", IsOn = false };
        icon.SetParent(row);
        var outside = new Node("outside");
        cell.Text = "x";
        cell.Target = icon;
        cell.Others.Add(cell);
        cell.Clicked += () => { };
        cell.See();
        Scene.Add(outside);
        var first = row.CopyAt(new(3, 4)).Get<Cell>()!;
        Assert.Equal(("row", "x", 0, 0), (first.Node.Name, first.Text, first.Handlers, first.Seen));
        // References to nodes and components inside the copied tree are turned to their copies, in
        // lists too, while one that leads outside keeps its target, as the second copy shows.
        Assert.Same(first.Node.Child(0), first.Target);
        Assert.Same(first, first.Others.Single());
        Assert.Equal((new(3, 4), false, "t"), (first.Node.WorldPosition, first.Target!.IsOn, first.Target.Tag));
        first.Text = "changed"; // live widgets can be copied, too
        first.Target = outside;
        var second = first.Copy();
        Assert.Equal("changed", second.Text);
        Assert.Same(outside, second.Target);
        // The copy has a list of its own, so clearing it leaves the first one's entry alone.
        second.Others.Clear();
        Assert.Single(first.Others);
    }

    [Fact]
    public void ACopyMadeAheadIsTakenOnceAndAsYoungAsAny()
    {
        var row = new Node("row");
        var cell = row.Add<Cell>();
        cell.Text = "then";
        row.CopyAhead();
        cell.Text = "now";
        Scene.Add(new Node("older")).Add<Cell>().Text = "older";
        // The copy made ahead holds the text of its making and is used up by the first Copy. The
        // second is made afresh.
        Assert.Equal(["then", "now"], new[] { cell.Copy().Text, cell.Copy().Text });
        // The order goes by when a copy is taken: "then" was made before "older" and still comes
        // after it.
        Assert.Equal(["older", "then", "now"], Scene.All<Cell>().Select(one => one.Text));
    }
}
