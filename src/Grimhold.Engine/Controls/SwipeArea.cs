/*
 * Sums a drag's movement from pointer down, in the node's own measure, and raises one direction
 * once the sum is long enough.
 */
namespace Grimhold.Engine;

public enum SwipeTouchDirection { Left, Right, Up, Down }

/// <summary>Reports where the finger sweeps, once each time it is laid on.</summary>
public sealed class SwipeArea : Component, ITakesDrags
{
    const float Far = 80; // design pixels

    Vector2 way;
    bool isOver;

    public Signal<SwipeTouchDirection> Swiped { get; set; } = new();

    bool ITakesDrags.TakesDrag(Vector2 way) => true;

    protected internal override void OnPointerDown(PointerEvent e)
    {
        way = Vector2.Zero;
        isOver = false;
    }

    protected internal override void OnPointerDrag(PointerEvent e)
    {
        // Going back shortens the sum, so only the net way counts.
        way += Node.Matrix.Inverse().ApplyDirection(e.Delta);
        if (isOver || way.Length() < Far) return;
        isOver = true;
        var aside = way.X < 0 ? SwipeTouchDirection.Left : SwipeTouchDirection.Right;
        var along = way.Y > 0 ? SwipeTouchDirection.Up : SwipeTouchDirection.Down;
        // The longer axis decides, a tie goes to the vertical: (60, -60), about 85 long, gives
        // Down.
        Swiped.Raise(MathF.Abs(way.X) > MathF.Abs(way.Y) ? aside : along);
    }
}
