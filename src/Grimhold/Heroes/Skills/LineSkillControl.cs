namespace Grimhold;

/// <summary>
/// The line along which a skill will fire. It turns to the finger; letting go fires, unless that is below its beginning or another
/// window has come in front.
/// </summary>
public class LineSkillControl : Component
{
    /// <summary>The distance from the hero within which the finger does not turn the line.</summary>
    const float Nearest = 1;

    Action<Vector2> fire = null!;

    Vector2 ToFinger => Pointer.World - Node.WorldPosition;

    public void Aim(Action<Vector2> fire)
    {
        this.fire = fire;
        Turn();
    }

    protected override void OnFrame()
    {
        if (Pointer.Held)
        {
            Turn();
            return;
        }
        Node.Destroy();
        if (ToFinger.Y >= 0 && !Pointer.Lost) fire(ToFinger);
    }

    void Turn()
    {
        var way = ToFinger;
        if (way.Y >= Nearest) Node.PointAlong(way);
    }
}
