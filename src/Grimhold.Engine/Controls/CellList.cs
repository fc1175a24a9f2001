namespace Grimhold.Engine;

/// <summary>
/// The content of a list that scrolls down through any number of equal cells. There are only as many as are seen, copies of
/// its one child: a cell that leaves the view is filled with an item that enters it.
/// </summary>
public sealed class CellList : Component
{
    /// <summary>Rows kept beyond each end of the view, for what sticks out of them.</summary>
    const int Spare = 1;

    public float Gap;

    /// <summary>The number of cells side by side; 0 makes as many as there is room for.</summary>
    public int Columns;
    public Align AlignX = Align.Middle;

    /// <summary>Whether the list is one row that scrolls to the side.</summary>
    public bool IsSideways;

    /// <summary>The size of each cell; by 0 the cells keep their own size.</summary>
    public Vector2 CellSize;

    readonly List<Node> cells = [];
    /// <summary>The item that each cell holds, or -1.</summary>
    readonly List<int> holds = [];
    Action<Node, int>? fill;
    int count;

    Box Content => Node.Box!;
    Box View => Node.Parent!.Box!;
    Vector2 Step => cells[0].Box!.Size + new Vector2(Gap);
    int Across
    {
        get
        {
            if (IsSideways) return 1;
            if (Columns > 0) return Columns;
            return Math.Max(1, (int)((Content.Size.X + Gap + 0.01f) / MathF.Max(1, Step.X)));
        }
    }

    /// <summary>
    /// Shows the items as they are now, and stays where it was scrolled to. A cell holds one item after the other, so
    /// <paramref name="show"/> sets all that can differ between two, and adds no handlers.
    /// </summary>
    public void Show<TItem, TCell>(IEnumerable<TItem> items, Action<TCell, TItem> show) where TCell : Component
    {
        if (cells.Count == 0)
            foreach (var cell in Node.Children) Take(cell);
        TItem[] all = [.. items];
        fill = (cell, index) => show(cell.Get<TCell>()!, all[index]);
        count = all.Length;
        Refresh();
    }

    /// <summary>Fills the cells again: the items are the same, but something about them has changed.</summary>
    public void Refresh()
    {
        for (int i = 0; i < holds.Count; i++) holds[i] = -1;
        Arrange();
    }

    /// <summary>Brings the item's row to the top, as far as the list goes.</summary>
    public void ScrollTo(int index)
    {
        if (fill is null) return;
        float hidden = Along(Content.Size - View.Size), part = hidden > 0 ? index / Across * Along(Step) / hidden : 0;
        var list = Node.GetAbove<ScrollList>()!;
        if (IsSideways) list.HorizontalPosition = part;
        else list.VerticalPosition = 1 - part;
        Arrange();
    }

    protected internal override void OnLateFrame() => Arrange();

    float Along(Vector2 size) => IsSideways ? size.X : size.Y;

    void Take(Node cell)
    {
        if (CellSize != Vector2.Zero) cell.Box!.Size = CellSize;
        cells.Add(cell);
        holds.Add(-1);
    }

    void Arrange()
    {
        if (fill is null) return;
        var (step, across) = (Step, Across);
        float length = MathF.Max(0, (count + across - 1) / across * Along(step) - Gap);
        Content.Size = IsSideways ? new(length, Content.Size.Y) : new(Content.Size.X, length);
        var place = Content.Rect.Through(Node.LocalMatrix);
        // A list that has just become shorter is moved back into its range only by the layout.
        float scrolled = Math.Clamp(IsSideways ? View.Rect.Left - place.Left : place.Top - View.Rect.Top, 0,
            MathF.Max(0, length - Along(View.Size)));
        int first = Math.Max(0, (int)(scrolled / Along(step)) - Spare) * across;
        int end = Math.Min(count, ((int)MathF.Ceiling((scrolled + Along(View.Size)) / Along(step)) + Spare) * across);
        while (cells.Count < end - first) Take(cells[0].Copy(Node));

        float free = IsSideways ? 0 : Content.Size.X + Gap - across * step.X;
        float left = Content.Inner.Left + Group.Offset(AlignX, free), top = Content.Inner.Top + Gap;
        for (int i = 0; i < cells.Count; i++)
        {
            // The cells take turns, so that scrolling by a row fills only that row.
            int index = first + (i - first % cells.Count + cells.Count) % cells.Count;
            cells[i].IsOn = index < count;
            if (index >= count) continue;
            var (column, row) = IsSideways ? (index, 0) : (index % across, index / across);
            cells[i].Box!.PutCorner(new(left + column * step.X, top - (row + 1) * step.Y));
            if (holds[i] == index) continue;
            holds[i] = index;
            fill(cells[i], index);
        }
    }
}
