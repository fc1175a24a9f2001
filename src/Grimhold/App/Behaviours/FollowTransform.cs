namespace Grimhold;

/// <summary>A point of a curved line that stays on something else.</summary>
public sealed class FollowTransform : Component
{
    public Node? _target;

    protected override void OnFrame()
    {
        if (_target.OrNull() is not { } target || Node.Parent?.Get<CurvedLineRenderer>() is not { } line) return;
        Node.WorldPosition = target.WorldPosition;
        line.UpdateLine();
    }
}
