namespace Grimhold;

/// <summary>
/// A thrown dagger. It flies straight up, through apples and other daggers, until it sticks. Places count from the board's middle.
/// </summary>
public sealed class Dagger_control : Component
{
    /// <summary>The radius of the board, and the height of an apple's middle above its foot, which stands on the rim.</summary>
    const float Radius = 260, AppleMiddle = 48;
    /// <summary>How far a dagger's point is from its own place, and how near the blade has to come to an apple's middle.</summary>
    const float Point = 70, Reach = 66;
    const float Dropped = 2000;

    /// <summary>The speed of a thrown dagger in pixels a second.</summary>
    public float speed = 2800;
    public Node trail;

    /// <summary>Tells whether this dagger has met an apple.</summary>
    [NotCopied] public bool isClaimApple;

    /// <summary>The game in which the dagger flies; none once it sticks.</summary>
    Main_control? game;

    public void Throw(Main_control into) => game = into;

    protected override void OnLateFrame()
    {
        if (game.OrNull() is not { } into) return;
        float from = Node.Y;
        Node.Y = Math.Min(from + speed * GameTime.RealDelta, -Radius);
        foreach (var apple in into.panel.listApple)
        {
            var middle = Node.Parent!.ToOwn(apple.ToWorld(new(0, AppleMiddle)));
            if (!apple.IsOn || Vector2.Distance(middle, new(0, Math.Clamp(middle.Y, from, Node.Y + Point))) > Reach) continue;
            isClaimApple = true;
            into.CollectApple(apple, middle);
        }
        if (Node.Y < -Radius) return;
        game = null;
        trail.IsOn = false;
        into.Stick(this);
    }

    public void dragger_drop_down()
    {
        game = null;
        Node.Scale *= 0.8f;
        Node.MoveToY(Node.Y - Dropped, Dropped / (0.3f * speed)).Ease(Ease.Linear).Real();
    }
}
