namespace Grimhold;

/// <summary>
/// Makes an event of a boss who comes into view: his sound, a tremor, and word to whoever shows his name and health. His fall is heard,
/// too.
/// </summary>
public sealed class BossEntrance : Component
{
    const string Tremor = "BossEnters";

    [Names("sound")] public string sound = "";

    public static Signal<Enemy> Begun { get; set; } = new();

    static BossEntrance() => Camera.Shakes[Tremor] = new(0.1f, 0.6f, 9);

    protected override void OnCreated() => Get<Enemy>()!.CameIntoView += Enter;

    void Enter()
    {
        var boss = Get<Enemy>()!;
        if (BattleWaves.Running?.IsHeralded(boss) == false) return;
        SoundManager.GetInstance().PlaySound(sound, 1);
        Camera.Main?.Shake(Tremor);
        boss.OnEnemyDieing += Fall;
        Begun.Raise(boss);
    }

    void Fall(Enemy boss)
    {
        boss.OnEnemyDieing -= Fall;
        SoundManager.GetInstance().PlaySound("boss_falls", 1);
    }
}
