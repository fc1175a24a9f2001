namespace Grimhold;

/// <summary>Turns its node so that it points at the finger.</summary>
public sealed class RotateZ : Component
{
    protected override void OnFrame()
    {
        var way = Pointer.World - Node.WorldPosition;
        Node.Rotation = MathF.Atan2(-way.X, way.Y) * (180 / MathF.PI);
    }
}
