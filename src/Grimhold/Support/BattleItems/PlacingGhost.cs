namespace Grimhold;

/// <summary>
/// The preview of what the player is about to place: it follows the finger and is placed where that lets go, or taken back if it is too
/// near to the wall or another window comes in front.
/// </summary>
public abstract class PlacingGhost : Component
{
    /// <summary>The limits of where something can be placed: farther up enemies can't be hit yet, and nothing stops them.</summary>
    const float HalfStreet = 4.2f, Farthest = Street.End - 1.5f;

    static readonly Color possible = new(255, 255, 255, 190), impossible = new(255, 90, 90, 110);

    /// <summary>The way from the finger, which would cover it.</summary>
    public Vector2 offset;
    /// <summary>The height above which it can stand.</summary>
    public float lowest;
    public List<SpriteRenderer> looks;

    protected void Show()
    {
        Node.IsOn = true;
        Follow();
    }

    protected override void OnFrame()
    {
        if (Battle is not { IsFought: true })
        {
            Node.IsOn = false;
            return;
        }
        Follow();
        if (Pointer.Held) return;
        Node.IsOn = false;
        if (CanStand && !Pointer.Lost) Place(Node.WorldPosition);
    }

    bool CanStand => Node.WorldPosition.Y > lowest;

    void Follow()
    {
        var at = Pointer.World + offset;
        Node.WorldPosition = new(Math.Clamp(at.X, -HalfStreet, HalfStreet), Math.Min(at.Y, Farthest));
        foreach (var look in looks) look.Tint = CanStand ? possible : impossible;
    }

    protected abstract void Place(Vector2 at);
}
