namespace Grimhold;

/// <summary>
/// The line along which a skill will fire. It turns to the finger; letting go fires, unless that is below its beginning or another
/// window has come in front. Who only taps the button leaves the aim to the hero.
/// </summary>
public class LineSkillControl : Component
{
    /// <summary>The distance from the hero within which the finger does not turn the line.</summary>
    const float Nearest = 1;

    Action<Vector2> fire = null!;
    Action fireAtTarget = null!;
    bool isAimed;

    Vector2 ToFinger => Pointer.World - Node.WorldPosition;

    public void Aim(Action<Vector2> fire, Action fireAtTarget)
    {
        this.fire = fire;
        this.fireAtTarget = fireAtTarget;
        Turn();
    }

    protected override void OnFrame()
    {
        Turn();
        if (Pointer.Held) return;
        Node.Destroy();
        if (Pointer.Lost) return;
        if (!isAimed) fireAtTarget();
        else if (ToFinger.Y >= 0) fire(ToFinger);
    }

    void Turn()
    {
        var way = ToFinger;
        if (way.Y < Nearest) return;
        isAimed = true;
        Node.PointAlong(way);
    }
}
