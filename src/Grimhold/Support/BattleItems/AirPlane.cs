namespace Grimhold;

/// <summary>
/// The base of what flies up the street for the player. It comes from below the picture, and the nearer it is, the louder.
/// </summary>
public abstract class AirPlane : Component
{
    public const float StartY = -14;
    /// <summary>How many units beyond the picture's edge it is heard.</summary>
    const float Earshot = 5;

    public Figure figure;
    public SoundSource? sound;
    /// <summary>The height at which its flight ends, above the picture.</summary>
    public float endY = 16;

    bool isFlying, hasDropped;

    /// <summary>How far up the street it lets go of what it carries.</summary>
    protected abstract float DropY { get; }

    protected void Fly(Vector2 from, Vector2 to, float seconds, Ease ease = Ease.Linear)
    {
        Node.WorldPosition = from;
        Node.MoveToWorld(to, seconds).Ease(ease);
        isFlying = true;
        hasDropped = false;
        Sound();
        sound?.Play();
    }

    protected override void OnFixedStep()
    {
        if (!isFlying) return;
        Sound();
        if (Node.WorldPosition.Y >= endY) End();
        else if (!hasDropped && Node.WorldPosition.Y >= DropY)
        {
            hasDropped = true;
            Drop();
        }
    }

    void End()
    {
        isFlying = false;
        Pool.Find("IngameItems")?.Return(Node);
    }

    void Sound()
    {
        if (sound is null || Camera.Main is not { } camera) return;
        float beyond = Math.Abs(Node.WorldPosition.Y) - camera.HalfHeight;
        sound.Volume = Math.Clamp(1 - beyond / Earshot, 0, 1);
    }

    protected abstract void Drop();

    /// <summary>Drops what it carries, which is gone until it comes back from its pool.</summary>
    protected void LetGo()
    {
        figure.Play("hit");
        figure.Queue("empty", loop: true);
    }
}
