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

    /// <summary>0: as many as there is room for.</summary>
    public int Columns;
    public Align AlignX = Align.Middle;

    /// <summary>Of each cell; by 0 they keep their own size.</summary>
    public Vector2 CellSize;

    readonly List<Node> cells = [];
    /// <summary>The item that each cell holds, or -1.</summary>
    readonly List<int> holds = [];
    Action<Node, int>? fill;
    int count;

    Box Content => Node.Box!;
    Box View => Node.Parent!.Box!;
    Vector2 Step => cells[0].Box!.Size + new Vector2(Gap);
    int Across => Columns > 0 ? Columns : Math.Max(1, (int)((Content.Size.X + Gap + 0.01f) / MathF.Max(1, Step.X)));

    /// <summary>
    /// Shows the items as they are now, and stays where it was scrolled to. A cell holds one item after the other, so
    /// <paramref name="show"/> sets all that can differ between two, and adds no handlers.
    /// </summary>
    public void Show<TItem, TCell>(IEnumerable<TItem> items, Action<TCell, TItem> show) where TCell : Component
    {
        if (cells.Count == 0)
            foreach (var cell in Node.Children) Take(cell);
        TItem[] all = [.. items];
        (count, fill) = (all.Length, (cell, index) => show(cell.Get<TCell>()!, all[index]));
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
        float hidden = Content.Size.Y - View.Size.Y;
        Node.GetAbove<ScrollList>()!.VerticalPosition = hidden > 0 ? 1 - index / Across * Step.Y / hidden : 1;
        Arrange();
    }

    protected internal override void OnLateFrame() => Arrange();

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
        Content.Size = new(Content.Size.X, MathF.Max(0, (count + across - 1) / across * step.Y - Gap));
        // A list that has just become shorter is moved back into its range only by the layout.
        float scrolled = Math.Clamp(Content.Rect.Through(Node.LocalMatrix).Top - View.Rect.Top, 0, MathF.Max(0, Content.Size.Y - View.Size.Y));
        int first = Math.Max(0, (int)(scrolled / step.Y) - Spare) * across;
        int seen = Math.Min(count, ((int)MathF.Ceiling(View.Size.Y / step.Y) + 1 + 2 * Spare) * across);
        while (cells.Count < seen) Take(cells[0].Copy(Node));

        float free = Content.Size.X + Gap - across * step.X;
        float left = Content.Inner.Left + Group.Offset(AlignX, free), top = Content.Inner.Top + Gap;
        for (int i = 0; i < cells.Count; i++)
        {
            // The cells take turns, so that scrolling by a row fills only that row.
            int index = first + (i - first % cells.Count + cells.Count) % cells.Count;
            cells[i].IsOn = index < count;
            if (index >= count) continue;
            cells[i].Box!.PutCorner(new(left + index % across * step.X, top - (index / across + 1) * step.Y));
            if (holds[i] == index) continue;
            holds[i] = index;
            fill(cells[i], index);
        }
    }
}
