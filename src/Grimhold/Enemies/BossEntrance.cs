namespace Grimhold;

/// Makes an event of a boss who comes into view: his sound, a tremor, and word to whoever shows his name and health.
public sealed class BossEntrance : Component
{
    [Names("sound")] public string sound = "";

    /// Listeners take themselves away when their screen goes.
    public static Signal<Enemy> Begun { get; } = new();

    static BossEntrance() => World.Reset += Begun.RemoveAll;

    protected override void OnCreated() => Get<Enemy>()!.CameIntoView += Enter;

    void Enter()
    {
        SoundManager.GetInstance().PlaySound(sound, 1);
        Camera.Main?.Shake("BossEnters");
        Begun.Raise(Get<Enemy>()!);
    }
}
