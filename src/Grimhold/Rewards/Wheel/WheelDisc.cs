namespace Grimhold;

/// <summary>A wheel of prizes that turns, ticks, slows and comes to rest on the sector that it is told.</summary>
public sealed class WheelDisc : Component
{
    const float Seconds = 4.5f, Rests = 0.5f;
    const int Rounds = 4;
    /// <summary>Degrees a second at which the ratchet sounds as it was made.</summary>
    const float RatchetSpeed = 70;
    /// <summary>The pointer gives way over this part of a sector, by so many degrees.</summary>
    const float Pushes = 0.25f, Gives = 22;
    const float LightStep = 15;

    public Node disc, lights, pointer;
    public List<WheelSector> sectors;
    public SoundSource FidgetSound;

    float from, way, time, blink;
    Action? stopped;

    public bool IsTurning => stopped is not null;

    float Step => 360f / sectors.Count;

    static float Around(float degrees) => (degrees % 360 + 360) % 360;

    /// <summary>Turns the wheel clockwise, to somewhere well inside the sector.</summary>
    public void TurnTo(int sector, Action then)
    {
        from = Around(disc.Rotation);
        time = 0;
        stopped = then;
        way = Rounds * 360 + Around(from - (sector + Rand.Range(-0.2f, 0.2f)) * Step);
        FidgetSound.Play();
    }

    protected override void OnDisabled() => Halt();

    void Halt()
    {
        stopped = null;
        pointer.Rotation = 0;
        FidgetSound.Stop();
    }

    protected override void OnFrame()
    {
        blink += GameTime.RealDelta * (IsTurning ? 8 : 1.5f);
        lights.Rotation = (int)blink % 2 * LightStep;
        if (stopped is not { } then) return;
        time += GameTime.RealDelta;
        float left = Math.Max(0, 1 - time / Seconds), pace = 3 * way * left * left / Seconds / RatchetSpeed;
        disc.Rotation = from - way * (1 - left * left * left);
        (FidgetSound.Volume, FidgetSound.Pitch) = (Math.Min(pace, 1), Math.Clamp(pace, 0.05f, 3));
        float toPeg = Around(disc.Rotation + Step / 2) % Step / Step;
        pointer.Rotation = Gives * Math.Max(0, 1 - toPeg / Pushes);
        if (time < Seconds + Rests) return;
        Halt();
        then();
    }
}
