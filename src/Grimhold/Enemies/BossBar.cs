namespace Grimhold;

/// <summary>Shows name and health of a boss, as long as one lives: of several, the one who entered last.</summary>
public sealed class BossBar : Component
{
    public ZombieHPUIControl health;
    public Label lblName;

    readonly List<Enemy> bosses = [];

    protected override void OnCreated()
    {
        Listen(BossEntrance.Begun, Enter);
        health.Node.IsOn = false;
    }

    void Enter(Enemy boss)
    {
        if (bosses.Contains(boss)) return;
        bosses.Add(boss);
        boss.OnEnemyDieing += Leave;
        ShowLast();
    }

    void Leave(Enemy boss)
    {
        bosses.Remove(boss);
        boss.OnEnemyDieing -= Leave;
        boss._bloodUIControl = null;
        ShowLast();
    }

    void ShowLast()
    {
        foreach (var other in bosses) other._bloodUIControl = null;
        health.Node.IsOn = bosses.Count > 0;
        if (bosses is not [.., var boss]) return;
        boss._bloodUIControl = health;
        health.Show(boss);
        lblName.Term = boss.curEnemy.name;
    }
}
