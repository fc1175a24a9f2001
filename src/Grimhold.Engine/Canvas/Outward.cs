namespace Grimhold.Engine;

/// <summary>
/// Moves a widget out of the screen's column where the window has room beside it, as far as there is room. At 9:16 the widget
/// stands where its template says.
/// </summary>
public sealed class Outward : Component
{
    /// <summary>How far the widget moves at most, right and down, in design pixels.</summary>
    public Vector2 by;

    /// <summary>The factor on the widget's size at the end of its way.</summary>
    public float larger = 1;

    /// <summary>How much room beside the column the widget needs to leave it at all, in design pixels; with 0 it goes bit by bit.</summary>
    public float needs;

    const float Margin = 24;

    /// <summary>
    /// The part of its way on which a widget still covers the column: there it only goes sideways and keeps its size, below the top bar.
    /// </summary>
    const float Before = 0.7f;

    Vector2 gone;
    float window, scale;

    /// <summary>The room that is free on each side of the screen's column, in design pixels.</summary>
    public static float Room => (Screen.Area.Width - Canvas.Size.X) / 2;

    /// <summary>The part of the widget's way for which there is room.</summary>
    float Share
    {
        get
        {
            if (needs > 0) return Room >= needs ? 1 : 0;
            return Math.Clamp((Room - Margin) / Math.Max(1, Math.Abs(by.X)), 0, 1);
        }
    }

    /// <summary>Whether the widget has gone the whole way, so that it covers nothing of the column.</summary>
    public bool IsOut => Share == 1;

    protected internal override void OnEnabled() => Place();
    protected internal override void OnFrame() => Place();

    void Place()
    {
        if (window == Screen.Area.Width) return;
        if (window == 0) scale = Node.Scale.X;
        window = Screen.Area.Width;
        float beside = Math.Max(0, (Share - Before) / (1 - Before));
        var to = new Vector2(by.X * Share, -by.Y * beside);
        Node.Box!.Anchored += to - gone;
        gone = to;
        Node.Scale = new(scale * float.Lerp(1, larger, beside));
    }
}
