namespace Grimhold.Engine;

/// <summary>
/// The trough beside a list, with a thumb that shows where the list stands and how much of it is seen. The thumb can be dragged.
/// </summary>
public sealed class ScrollBar : Component, ITakesDrags
{
    const float Shortest = 48;

    ScrollList? list;

    /// <summary>The part that slides along the bar; its first child unless set.</summary>
    public Box? Thumb;

    Box? Inner => Thumb.OrNull() ?? (Thumb = Node.ChildCount > 0 ? Node.Child(0).Box : null);

    internal void Follow(ScrollList of)
    {
        list = of;
        float part = of.VisiblePart;
        Node.IsOn = part < 0.999f;
        if (Inner is not { } thumb || Node.Box is not { } track) return;
        var (size, r) = (thumb.Size, track.Rect);
        if (of.IsVertical)
        {
            float length = MathF.Max(Shortest, r.Height * part);
            thumb.Size = new(size.X, length);
            thumb.PutCorner(new(r.Centre.X - size.X / 2, r.Bottom + (r.Height - length) * Math.Clamp(of.VerticalPosition, 0, 1)));
        }
        else
        {
            float length = MathF.Max(Shortest, r.Width * part);
            thumb.Size = new(length, size.Y);
            thumb.PutCorner(new(r.Left + (r.Width - length) * Math.Clamp(of.HorizontalPosition, 0, 1), r.Centre.Y - size.Y / 2));
        }
    }

    bool ITakesDrags.TakesDrag(Vector2 way) => true;

    protected internal override void OnPointerDown(PointerEvent e)
    {
        if (Inner is { } thumb && !thumb.Rect.Contains(thumb.Node.ToOwn(e.Position))) MoveTo(Node.ToOwn(e.Position));
    }

    protected internal override void OnPointerDrag(PointerEvent e)
    {
        if (Inner is { } thumb) MoveTo(thumb.Rect.Through(thumb.Node.LocalMatrix).Centre + Node.Matrix.Inverse().ApplyDirection(e.Delta));
    }

    /// <summary>Scrolls the list so that the middle of the thumb comes to this point of the bar.</summary>
    void MoveTo(Vector2 own)
    {
        if (list.OrNull() is not { } of || Inner is not { } thumb || Node.Box is not { } track) return;
        var (free, r) = (track.Size - thumb.Size, track.Rect);
        if (of.IsVertical) of.VerticalPosition = free.Y > 0 ? (own.Y - thumb.Size.Y / 2 - r.Bottom) / free.Y : 1;
        else of.HorizontalPosition = free.X > 0 ? (own.X - thumb.Size.X / 2 - r.Left) / free.X : 0;
    }
}
