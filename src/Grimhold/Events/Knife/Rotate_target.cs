namespace Grimhold;

/// <summary>The turning board. Like all of the knife game it moves in real time, because a battle may wait behind it.</summary>
public sealed class Rotate_target : Component
{
    /// <summary>How fast the board turns, in degrees a second; the sign is the direction.</summary>
    public float rotate_speed;

    protected override void OnFrame() => Node.Rotation = (Node.Rotation + rotate_speed * GameTime.RealDelta) % 360;

    /// <summary>Makes the board faster, and perhaps turns it the other way round, for this dagger of a level.</summary>
    public void Quicken(Level_data level, int dagger)
    {
        int direction = level.target_direction[dagger];
        if (direction is not (1 or -1)) direction = Rand.Range(0, 100) < direction ? -1 : 1;
        rotate_speed = MathF.CopySign(Math.Abs(rotate_speed) + level.target_speed[dagger], rotate_speed) * direction;
    }
}
