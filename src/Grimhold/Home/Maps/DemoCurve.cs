namespace Grimhold;

/// <summary>Lays a picture again and again along a cubic curve, at even distances.</summary>
public sealed class DemoCurve : Component
{
    /// <summary>The points of the curve, right and down from this node: the start, its handle, the end's handle and the end.</summary>
    public Vector2[] _rectPoints = [];
    public int segments = 25;
    public float gap = 44;
    /// <summary>How much of the way stays free at its start and at its end.</summary>
    public Vector2 free;
    /// <summary>The template of the picture that is laid along the curve.</summary>
    public Image stone;

    readonly List<Image> stones = [];

    public void DrawLine(Sprite picture)
    {
        if (stones.Count == 0) Lay();
        foreach (var one in stones) one.Sprite = picture;
    }

    void Lay()
    {
        var way = Enumerable.Range(0, segments + 1).Select(k => At(k / (float)segments)).ToList();
        float room = way.Zip(way.Skip(1), Vector2.Distance).Sum() - free.X - free.Y;
        float next = free.X + room % gap / 2, end = free.X + room, walked = 0;
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            float length = Vector2.Distance(from, to);
            for (; next <= Math.Min(walked + length, end); next += gap)
            {
                stones.Add(stone.Copy(Node));
                stones[^1].Node.Position = Vector2.Lerp(from, to, (next - walked) / length) * new Vector2(1, -1);
            }
            walked += length;
        }
    }

    Vector2 At(float t)
    {
        var (u, p) = (1 - t, _rectPoints);
        return p[0] * (u * u * u) + p[1] * (3 * u * u * t) + p[2] * (3 * u * t * t) + p[3] * (t * t * t);
    }
}
