namespace Grimhold.Engine;

/// <summary>Places widgets side by side, from the left.</summary>
public sealed class Row : Line
{
    private protected override bool IsColumn => false;
}

/// <summary>Places widgets one below the other, from the top.</summary>
public sealed class Column : Line
{
    private protected override bool IsColumn => true;
}

/// <summary>What row and column share. Sizes are taken as (along, across) the line.</summary>
public abstract class Line : Group
{
    /// <summary>Whether another line begins when one is full.</summary>
    public bool Wrap { get; set => Set(ref field, value); }

    /// <summary>Whether children are made as high as the row, or as wide as the column.</summary>
    public bool Stretch { get; set => Set(ref field, value); }

    private protected abstract bool IsColumn { get; }

    Vector2 Turn(Vector2 v) => IsColumn ? new(v.Y, v.X) : v;

    float ShareOf(Box b)
    {
        if (b.Node.Get<LayoutItem>() is { Share: > 0 } item) return item.Share;
        return Grow ? 1 : 0;
    }

    internal override (bool Width, bool Height) Sizes(Box child)
    {
        var (along, across) = (ShareOf(child) > 0, Stretch);
        return IsColumn ? (across, along) : (along, across);
    }

    /// <summary>The next line from a child on: where it ends, how long and how high it is, and who shares what is left of it.</summary>
    (int End, Vector2 Size, float Shares) Next(List<Box> items, int from, float room)
    {
        float along = 0, across = 0, shares = 0;
        int i = from;
        for (; i < items.Count; i++)
        {
            var size = Turn(items[i].Size);
            float share = ShareOf(items[i]), more = (i > from ? Gap : 0) + (share > 0 ? 0 : size.X);
            if (Wrap && i > from && along + more > room + 0.01f) break;
            along += more;
            shares += share;
            across = MathF.Max(across, size.Y);
        }
        return (i, new(along, across), shares);
    }

    public override Vector2 Measure(float width)
    {
        var items = Items();
        // A column that wraps does so in the height it has.
        float room = IsColumn ? Node.Box!.Size.Y - Padding.Size.Y : width - Padding.Size.X;
        Vector2 sum = default;
        for (int from = 0; from < items.Count;)
        {
            var (end, size, _) = Next(items, from, room);
            sum = new(MathF.Max(sum.X, size.X), sum.Y + size.Y + (from > 0 ? BetweenLines : 0));
            from = end;
        }
        return Turn(sum) + Padding.Size;
    }

    protected internal override void Apply()
    {
        if (Node.Box is not { } own) return;
        var items = Items();
        if (Node.Get<FitSize>() is not { isEnabled: true, DecidesWidth: true }) Squeeze(items, own.Size.X - Padding.Size.X);
        var room = Turn(own.Size - Padding.Size);
        var (alignAlong, alignAcross) = IsColumn ? (AlignY, AlignX) : (AlignX, AlignY);

        float all = 0;
        int lines = 0;
        for (int from = 0; from < items.Count; lines++)
        {
            var (end, size, _) = Next(items, from, room.X);
            all += size.Y + (lines > 0 ? BetweenLines : 0);
            from = end;
        }

        float down = lines == 1 ? 0 : Offset(alignAcross, room.Y - all);
        for (int from = 0; from < items.Count;)
        {
            var (end, size, shares) = Next(items, from, room.X);
            float height = lines == 1 ? room.Y : size.Y, free = room.X - size.X;
            float at = shares > 0 ? 0 : Offset(alignAlong, free);
            for (int i = from; i < end; i++)
            {
                var item = items[i];
                var want = Turn(item.Size);
                if (ShareOf(item) is > 0 and var share) want.X = MathF.Max(0, free * share / shares);
                if (Stretch) want.Y = height;
                item.Size = Turn(want);
                Put(own, item, new(at, down + Offset(alignAcross, height - want.Y)));
                at += want.X + Gap;
            }
            down += size.Y + BetweenLines;
            from = end;
        }
    }

    /// <summary>Gives less room to texts that would be too long for the row, or for the column: their letters become smaller.</summary>
    void Squeeze(List<Box> items, float room)
    {
        float all = 0, texts = 0;
        foreach (var item in items)
        {
            float wish = TextIn(item)?.Wish ?? 0;
            texts += wish;
            if (all > 0) all += Gap;
            if (wish > 0) all += wish;
            else if (ShareOf(item) <= 0) all += item.Size.X;
        }
        float part = !IsColumn && !Wrap && all > room + 0.01f && texts > 0 ? MathF.Max(0, 1 - (all - room) / texts) : 1;
        float whole = IsColumn || Wrap ? room : float.PositiveInfinity;
        foreach (var item in items)
            if (TextIn(item) is { } text) text.Room = part < 1 ? text.Wish * part : whole;
    }

    static FitSize? TextIn(Box item) =>
        item.Node.Get<Label>() is not null && item.Node.Get<FitSize>() is { isEnabled: true, DecidesWidth: true } fit ? fit : null;

    /// <summary>Puts a child at a distance from the upper left corner inside the padding.</summary>
    void Put(Box own, Box item, Vector2 at)
    {
        at = Turn(at);
        var area = own.Inner;
        item.PutCorner(new(area.Left + Padding.Left + at.X, area.Top - Padding.Top - at.Y - item.Size.Y));
    }
}
