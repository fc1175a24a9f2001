using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// <summary>Where the pixels of a picture lie: a texture, and the corners in it.</summary>
sealed class Cell
{
    public required Texture2D Texture;
    public float Left, Top, Right, Bottom;
    public int X, Y, Width, Height; // with its free border

    public int LastUsed; // frame
    public bool IsExpected; // loaded for a scene that is about to begin
    public bool IsLost; // its place was given to others

    /// <summary>Narrows the cell to the part between two points, counted in pixels from its corner.</summary>
    public void Trim(float left, float top, float right, float bottom)
    {
        float w = Texture.Width, h = Texture.Height;
        Left = (X + left) / w;
        Top = (Y + top) / h;
        Right = (X + right) / w;
        Bottom = (Y + bottom) / h;
    }
}

/// <summary>A texture that many pictures share.</summary>
sealed class AtlasPage : IDisposable
{
    /// <summary>
    /// In how many sizes a page has its pictures, each half as large as the one before, for drawing them smaller than they are; with the
    /// step and the border that this needs. A cell starts where all sizes have whole pixels, and keeps as much free around its picture
    /// as the smallest one looks beyond it.
    /// </summary>
    public const int Levels = 4, Step = 1 << (Levels - 1), Border = Step / 2;

    readonly Shelves shelves;
    public readonly Texture2D Texture;
    public readonly List<Cell> Cells = [];

    public AtlasPage(GraphicsDevice device, int width, int height)
    {
        Texture = new(device, width, height, mipmap: true, SurfaceFormat.Color);
        shelves = new(width, height);
    }

    public long Pixels => Texture.Width * (long)Texture.Height;

    /// <summary>How much of the page is taken, from 0 to 1.</summary>
    public float Share
    {
        get
        {
            long taken = 0;
            foreach (var cell in Cells) taken += cell.Width * cell.Height;
            return taken / (float)Pixels;
        }
    }

    /// <summary>Finds a place for a picture; none if there is no room. Lengths are whole steps.</summary>
    public Cell? Place(int width, int height)
    {
        if (shelves.Place(width, height) is not var (x, y)) return null;
        var cell = new Cell { Texture = Texture, X = x, Y = y, Width = width, Height = height };
        Cells.Add(cell);
        return cell;
    }

    /// <summary>Frees all cells that the test picks.</summary>
    public void RemoveAll(Predicate<Cell> test) => Cells.RemoveAll(c =>
    {
        if (!test(c)) return false;
        c.IsLost = true;
        shelves.Free(c.X, c.Y, c.Width);
        return true;
    });

    public void Dispose()
    {
        foreach (var cell in Cells) cell.IsLost = true;
        Cells.Clear();
        Texture.Dispose();
    }
}
