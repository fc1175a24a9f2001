namespace Grimhold.Engine;

/// <summary>
/// Finds room for rectangles in a large one, and takes it back. The room is cut into shelves; each holds rectangles of about
/// the same height.
/// </summary>
public sealed class Shelves
{
    sealed class Shelf
    {
        public int Y, Height;
        public readonly List<(int X, int Width)> Free = [];
    }

    readonly int width;
    readonly List<Shelf> all = [];

    public Shelves(int width, int height)
    {
        this.width = width;
        all.Add(Make(0, height));
    }

    Shelf Make(int y, int height)
    {
        var shelf = new Shelf { Y = y, Height = height };
        shelf.Free.Add((0, width));
        return shelf;
    }

    bool IsEmpty(Shelf s) => s.Free is [var only] && only.Width == width;

    /// <summary>Finds the upper left corner of a free place, or none if there is no room.</summary>
    public (int X, int Y)? Place(int wide, int high) => Place(wide, high, high + high / 4) ?? Place(wide, high, int.MaxValue);

    /// <summary>
    /// Finds a place on the lowest shelf that is high enough. most: the height of a shelf that is not too
    /// good for it, unless it is empty.
    /// </summary>
    (int X, int Y)? Place(int wide, int high, int most)
    {
        Shelf? best = null;
        int at = -1;
        foreach (var shelf in all)
        {
            if (shelf.Height < high || best != null && shelf.Height >= best.Height) continue;
            if (shelf.Height > most && !IsEmpty(shelf)) continue;
            int free = shelf.Free.FindIndex(f => f.Width >= wide);
            if (free >= 0) (best, at) = (shelf, free);
        }
        if (best is null) return null;
        if (IsEmpty(best) && best.Height > high)
        {
            all.Insert(all.IndexOf(best) + 1, Make(best.Y + high, best.Height - high));
            best.Height = high;
        }
        var (x, room) = best.Free[at];
        if (room == wide) best.Free.RemoveAt(at); else best.Free[at] = (x + wide, room - wide);
        return (x, best.Y);
    }

    /// <summary>Gives back a place that Place has given.</summary>
    public void Free(int x, int y, int wide)
    {
        int index = all.FindIndex(s => s.Y == y);
        var free = all[index].Free;
        int after = free.FindIndex(f => f.X > x);
        if (after < 0) after = free.Count;
        free.Insert(after, (x, wide));
        if (after + 1 < free.Count) Join(free, after);
        if (after > 0) Join(free, after - 1);
        if (!IsEmpty(all[index])) return;
        if (index + 1 < all.Count && IsEmpty(all[index + 1])) Merge(index);
        if (index > 0 && IsEmpty(all[index - 1])) Merge(index - 1);
    }

    static void Join(List<(int X, int Width)> free, int i)
    {
        var (a, b) = (free[i], free[i + 1]);
        if (a.X + a.Width != b.X) return;
        free[i] = (a.X, a.Width + b.Width);
        free.RemoveAt(i + 1);
    }

    void Merge(int i)
    {
        all[i].Height += all[i + 1].Height;
        all.RemoveAt(i + 1);
    }
}
