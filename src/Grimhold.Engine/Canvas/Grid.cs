namespace Grimhold.Engine;

/// <summary>Lays out equal cells in rows; or, with a number of rows, in columns from the top.</summary>
public sealed class Grid : Group
{
    /// <summary>The size of each cell; by 0 the largest child gives the measure and all keep their own size.</summary>
    public Vector2 CellSize { get; set => Set(ref field, value); }

    /// <summary>The number of columns; 0 makes as many as there is room for.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>The number of rows, set for grids that grow to the right: the children fill one column after the other.</summary>
    public int Rows { get; set => Set(ref field, value); }

    internal override (bool Width, bool Height) Sizes(Box child) => (CellSize.X > 0 || Grow, CellSize.Y > 0);

    Vector2 CellOf(List<Box> items)
    {
        if (CellSize.X > 0 && CellSize.Y > 0) return CellSize;
        var largest = Vector2.Zero;
        foreach (var item in items) largest = Vector2.Max(largest, item.Size);
        return new(CellSize.X > 0 ? CellSize.X : largest.X, CellSize.Y > 0 ? CellSize.Y : largest.Y);
    }

    (int Columns, int Rows) Count(int items, Vector2 size, float room)
    {
        if (Rows > 0) return ((items + Rows - 1) / Rows, Math.Min(Rows, items));
        int across;
        if (Columns > 0) across = Columns;
        else if (float.IsFinite(room)) across = Math.Max(1, (int)((room + Gap + 0.01f) / MathF.Max(1, size.X + Gap)));
        else across = Math.Max(1, items);
        return (Columns > 0 ? Columns : Math.Min(across, Math.Max(1, items)), (items + across - 1) / across);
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
            var (x, y) = Rows > 0 ? (i / Rows, i % Rows) : (i % n.Columns, i / n.Columns);
            var item = items[i];
            if (CellSize.X > 0 || Grow) item.Size = new(size.X, item.Size.Y);
            if (CellSize.Y > 0) item.Size = new(item.Size.X, size.Y);
            var rest = size - item.Size;
            item.PutCorner(new(left + x * (size.X + Gap) + rest.X / 2, top - y * (size.Y + BetweenLines) - size.Y + rest.Y / 2));
        }
    }
}
