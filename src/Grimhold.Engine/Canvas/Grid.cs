namespace Grimhold.Engine;

/// Equal cells in rows; or, with a number of rows, in columns from the top.
public sealed class Grid : Group
{
    Vector2 cell;
    int columns, rows;

    /// Of each child; by 0 the largest child gives the measure and all keep their own size.
    public Vector2 CellSize { get => cell; set { if (cell != value) { cell = value; Changed(); } } }

    /// 0: as many as there is room for.
    public int Columns { get => columns; set { if (columns != value) { columns = value; Changed(); } } }

    /// Set for grids that grow to the right: the children fill one column after the other.
    public int Rows { get => rows; set { if (rows != value) { rows = value; Changed(); } } }

    Vector2 CellOf(List<Box> items)
    {
        if (cell.X > 0 && cell.Y > 0) return cell;
        var largest = Vector2.Zero;
        foreach (var item in items) largest = Vector2.Max(largest, item.Size);
        return new(cell.X > 0 ? cell.X : largest.X, cell.Y > 0 ? cell.Y : largest.Y);
    }

    (int Columns, int Rows) Count(int items, Vector2 size, float room)
    {
        if (rows > 0) return ((items + rows - 1) / rows, Math.Min(rows, items));
        int across = columns > 0 ? columns
            : float.IsFinite(room) ? Math.Max(1, (int)((room + Gap + 0.01f) / MathF.Max(1, size.X + Gap))) : Math.Max(1, items);
        return (columns > 0 ? columns : Math.Min(across, Math.Max(1, items)), (items + across - 1) / across);
    }

    Vector2 SizeOf((int Columns, int Rows) n, Vector2 size) => new(
        n.Columns * size.X + Math.Max(0, n.Columns - 1) * Gap, n.Rows * size.Y + Math.Max(0, n.Rows - 1) * BetweenLines);

    public override Vector2 Measure(float width)
    {
        var items = Items();
        var size = CellOf(items);
        return SizeOf(Count(items.Count, size, width - Padding.Size.X), size) + Padding.Size;
    }

    protected internal override void Apply()
    {
        if (Node.Box is not { } own) return;
        var items = Items();
        if (items.Count == 0) return;
        var room = own.Size - Padding.Size;
        var size = CellOf(items);
        var n = Count(items.Count, size, room.X);
        if (Grow) size.X = (room.X + Gap) / n.Columns - Gap;
        var free = room - SizeOf(n, size);
        var area = own.Inner;
        float left = area.Left + Padding.Left + Offset(AlignX, free.X), top = area.Top - Padding.Top - Offset(AlignY, free.Y);
        for (int i = 0; i < items.Count; i++)
        {
            var (x, y) = rows > 0 ? (i / rows, i % rows) : (i % n.Columns, i / n.Columns);
            var item = items[i];
            if (cell.X > 0 || Grow) item.Size = new(size.X, item.Size.Y);
            if (cell.Y > 0) item.Size = new(item.Size.X, size.Y);
            var rest = size - item.Size;
            item.PutCorner(new(left + x * (size.X + Gap) + rest.X / 2, top - y * (size.Y + BetweenLines) - size.Y + rest.Y / 2));
        }
    }
}
