namespace Grimhold;

/// <summary>Lets a boss roar: it is heard, rings go out from his mouth, and the ground shakes.</summary>
public sealed class BossRoar : Component
{
    const string Tremor = "BossRoar";

    public SoundSource? sound;
    /// <summary>The template of the rings, which are put where this node stands.</summary>
    public Node? rings;

    static BossRoar() => Camera.Shakes[Tremor] = new(0.16f, 0.9f, 14);

    public void Roar()
    {
        sound?.Play();
        if (rings is not null) Pool.Find("VFXPool")?.Take(rings, Node.WorldPosition);
        Camera.Main?.Shake(Tremor);
    }
}
