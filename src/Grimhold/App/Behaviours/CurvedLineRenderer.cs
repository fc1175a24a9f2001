namespace Grimhold;

/// <summary>Draws a smooth line through the children of its node, which may move.</summary>
public sealed class CurvedLineRenderer : Component
{
    public LineRenderer line;
    public Sprite? _normalTexture, _highlightTexture;
    public bool _highlight;
    /// <summary>How far it is from one bend to the next, and how broad the line is, in units of the world.</summary>
    public float lineSegmentSize = 0.15f, lineWidth = 0.1f;

    Vector2[] drawn = [];

    protected override void OnStarted()
    {
        SetLineState(_highlight);
        UpdateLine();
    }

    public void SetLineState(bool highlight) => line.Sprite = highlight ? _highlightTexture : _normalTexture;

    /// <summary>Draws the line anew; does nothing while no point has moved.</summary>
    public void UpdateLine()
    {
        bool hasMoved = drawn.Length != Node.ChildCount;
        if (hasMoved) drawn = new Vector2[Node.ChildCount];
        for (int i = 0; i < drawn.Length; i++)
        {
            var at = Node.Child(i).WorldPosition;
            hasMoved |= at != drawn[i];
            drawn[i] = at;
        }
        if (!hasMoved) return;
        line.Width = lineWidth * Camera.UnitPixels;
        line.SetPoints([.. Smooth()]);
    }

    /// <summary>The points of the smooth line. It passes each child in the direction from the one before to the next.</summary>
    IEnumerable<Vector2> Smooth()
    {
        for (int i = 0; i + 1 < drawn.Length; i++)
        {
            var (a, b) = (drawn[i], drawn[i + 1]);
            var (before, after) = (drawn[Math.Max(i - 1, 0)], drawn[Math.Min(i + 2, drawn.Length - 1)]);
            int pieces = Math.Max(1, (int)(Vector2.Distance(a, b) / lineSegmentSize));
            for (int k = 0; k < pieces; k++) yield return Vector2.CatmullRom(before, a, b, after, k / (float)pieces);
        }
        if (drawn.Length > 0) yield return drawn[^1];
    }
}
