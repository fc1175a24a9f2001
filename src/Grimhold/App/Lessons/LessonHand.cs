namespace Grimhold;

/// <summary>The hand of a lesson. Its node stays on what is to be pressed, also while the picture shows a drag.</summary>
public sealed class LessonHand : Component
{
    /// <summary>The moments of a round in real seconds: the hand has arrived, it turns back, it is back, the next round begins.</summary>
    const float There = 0.5f, Turns = 0.7f, Back = 1, Round = 1.2f;

    /// <summary>What the hand needs beside the place. At the right edge of the window it comes from the left.</summary>
    const float Width = 120;

    public Node finger;

    float since;

    protected override void OnEnabled() => since = 0;

    /// <param name="place">In the frame of its parent.</param>
    /// <param name="dragTo">None if it only points.</param>
    /// <param name="fromAbove">Low down there is no room below it.</param>
    public void PointAt(Vector2 place, Node? dragTo, bool fromAbove)
    {
        bool fromLeft = place.X > Screen.Area.Right - Width;
        (Node.Position, Node.Scale) = (place, new(fromLeft ? -1 : 1, fromAbove ? -1 : 1));
        since = (since + GameTime.RealDelta) % Round;
        float way = since < Turns ? Math.Min(1, since / There) : Math.Max(0, (Back - since) / (Back - Turns));
        finger.Position = dragTo.OrNull() is { } end ? Node.ToOwn(end.WorldPosition) * (way * way * (3 - 2 * way)) : Vector2.Zero;
    }
}
