/*
 * Places and frees random rectangles in a Shelves of 1024 by 1024 and keeps its own list of what
 * is held to check against. The fixed seed makes each run the same.
 */
namespace Grimhold.Tests;

public class ShelvesTests
{
    [Fact]
    public void NothingOverlapsAndAllRoomComesBack()
    {
        var random = new Random(5);
        var shelves = new Shelves(1024, 1024);
        var held = new List<(int X, int Y, int Width, int Height)>();
        int refused = 0;
        for (int i = 0; i < 3000; i++)
        {
            if (held.Count > 0 && random.Next(100) < 45)
            {
                // Free needs the corner and the width, not the height.
                var (x, y, wide, _) = held[random.Next(held.Count)];
                held.RemoveAll(h => h.X == x && h.Y == y);
                shelves.Free(x, y, wide);
                continue;
            }
            int w = random.Next(1, 20) * 8, h = random.Next(1, 20) * 8;
            // Null means that there is no room, which is allowed; a place must lie inside and may
            // touch others but not overlap them.
            if (shelves.Place(w, h) is not var (left, top)) { refused++; continue; }
            Assert.True(left + w <= 1024 && top + h <= 1024);
            Assert.DoesNotContain(held, o => left < o.X + o.Width && o.X < left + w && top < o.Y + o.Height && o.Y < top + h);
            held.Add((left, top, w, h));
        }
        Assert.True(held.Sum(o => o.Width * o.Height) > 0.7 * 1024 * 1024, $"only {held.Sum(o => o.Width * o.Height) / 1048576.0:p0} used");
        Assert.InRange(refused, 1, 1000); // it was really full
        foreach (var (x, y, w, _) in held) shelves.Free(x, y, w);
        // Succeeds only if the freed pieces have grown together again into one.
        Assert.Equal((0, 0), shelves.Place(1024, 1024));
    }
}
