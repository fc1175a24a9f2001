namespace Grimhold;

/// <summary>
/// A thrown dagger. It flies straight up, through apples and other daggers, until it sticks. Places count from the board's middle.
/// </summary>
public sealed class Dagger_control : Component
{
    /// <summary>Of the board; an apple's middle lies above its foot, which stands on the rim.</summary>
    const float Radius = 260, AppleMiddle = 48;
    /// <summary>From its own place to its point; and how near the blade has to come to an apple's middle.</summary>
    const float Point = 70, Reach = 66;
    const float Dropped = 2000;

    /// <summary>Pixels a second.</summary>
    public float speed = 2800;
    public Node trail;

    /// <summary>This one has met an apple.</summary>
    [NotCopied] public bool isClaimApple;

    /// <summary>None once it sticks.</summary>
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
