using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// Where the pixels of a picture lie: a texture, and the corners in it.
sealed class Cell
{
    public required Texture2D Texture;
    public float Left, Top, Right, Bottom;
    public int X, Y, Width, Height; // with its free border

    public int LastUsed; // frame
    public bool IsExpected; // loaded for a scene that is about to begin
    public bool IsLost; // its place was given to others

    /// The part between two points, counted in pixels from the cell's picture.
    public void Trim(float left, float top, float right, float bottom)
    {
        float w = Texture.Width, h = Texture.Height;
        (Left, Top, Right, Bottom) = ((X + left) / w, (Y + top) / h, (X + right) / w, (Y + bottom) / h);
    }
}

/// A texture that many pictures share. It is cut into shelves; each holds cells of about the same height.
sealed class AtlasPage : IDisposable
{
    /// Smaller copies for drawing pictures smaller than they are. A cell starts where all copies have whole pixels, and keeps
    /// as much free around its picture as the smallest copy looks beyond it.
    public const int Levels = 4, Step = 1 << (Levels - 1), Border = Step / 2;

    sealed class Shelf
    {
        public int Y, Height;
        public readonly List<(int X, int Width)> Free = [];
    }

    readonly List<Shelf> shelves = [];
    public readonly Texture2D Texture;
    public readonly List<Cell> Cells = [];

    public AtlasPage(GraphicsDevice device, int width, int height)
    {
        Texture = new(device, width, height, mipmap: true, SurfaceFormat.Color);
        shelves.Add(NewShelf(0, height));
    }

    Shelf NewShelf(int y, int height)
    {
        var shelf = new Shelf { Y = y, Height = height };
        shelf.Free.Add((0, Texture.Width));
        return shelf;
    }

    /// How much of it is taken.
    public float Share
    {
        get
        {
            long taken = 0;
            foreach (var cell in Cells) taken += cell.Width * cell.Height;
            return taken / (float)(Texture.Width * Texture.Height);
        }
    }

    bool IsEmpty(Shelf s) => s.Free is [var only] && only.Width == Texture.Width;

    /// Finds room, or answers none. Lengths are whole steps.
    public Cell? Place(int width, int height)
    {
        Shelf? best = null;
        int at = -1;
        foreach (var shelf in shelves)
        {
            if (shelf.Height < height || best != null && shelf.Height >= best.Height) continue;
            if (shelf.Height > height + height / 4 + Step && !IsEmpty(shelf)) continue;
            int free = shelf.Free.FindIndex(f => f.Width >= width);
            if (free < 0) continue;
            (best, at) = (shelf, free);
        }
        if (best is null) return null;
        if (IsEmpty(best) && best.Height > height)
        {
            var rest = NewShelf(best.Y + height, best.Height - height);
            best.Height = height;
            shelves.Insert(shelves.IndexOf(best) + 1, rest);
        }
        var (x, room) = best.Free[at];
        if (room == width) best.Free.RemoveAt(at); else best.Free[at] = (x + width, room - width);
        var cell = new Cell { Texture = Texture, X = x, Y = best.Y, Width = width, Height = height };
        Cells.Add(cell);
        return cell;
    }

    public void Remove(Cell cell)
    {
        cell.IsLost = true;
        Cells.Remove(cell);
        GiveBack(cell);
    }

    /// Frees all cells that the test picks.
    public void RemoveAll(Predicate<Cell> test) => Cells.RemoveAll(c =>
    {
        if (!test(c)) return false;
        c.IsLost = true;
        GiveBack(c);
        return true;
    });

    void GiveBack(Cell cell)
    {
        int index = shelves.FindIndex(s => s.Y == cell.Y);
        var shelf = shelves[index];
        int after = shelf.Free.FindIndex(f => f.X > cell.X);
        if (after < 0) after = shelf.Free.Count;
        shelf.Free.Insert(after, (cell.X, cell.Width));
        if (after + 1 < shelf.Free.Count) Join(shelf, after);
        if (after > 0) Join(shelf, after - 1);
        if (!IsEmpty(shelf)) return;
        if (index + 1 < shelves.Count && IsEmpty(shelves[index + 1])) Merge(index);
        if (index > 0 && IsEmpty(shelves[index - 1])) Merge(index - 1);
    }

    static void Join(Shelf shelf, int i)
    {
        var (a, b) = (shelf.Free[i], shelf.Free[i + 1]);
        if (a.X + a.Width != b.X) return;
        shelf.Free[i] = (a.X, a.Width + b.Width);
        shelf.Free.RemoveAt(i + 1);
    }

    void Merge(int i)
    {
        shelves[i].Height += shelves[i + 1].Height;
        shelves.RemoveAt(i + 1);
    }

    public void Dispose()
    {
        foreach (var cell in Cells) cell.IsLost = true;
        Cells.Clear();
        Texture.Dispose();
    }
}
