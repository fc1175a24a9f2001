namespace Grimhold;

/// <summary>Name and health of the boss who entered last, as long as he lives.</summary>
public sealed class BossBar : Component
{
    public ZombieHPUIControl health;
    public Label lblName;

    Enemy? boss;

    protected override void OnCreated()
    {
        Listen(BossEntrance.Begun, Show);
        health.Node.IsOn = false;
    }

    void Show(Enemy enemy)
    {
        Leave();
        (boss, enemy._bloodUIControl) = (enemy, health);
        enemy.OnEnemyDieing += Hide;
        health.Node.IsOn = true;
        health.SetZombieHP(enemy.blood);
        lblName.Term = enemy.curEnemy.name;
    }

    void Hide(Enemy enemy)
    {
        Leave();
        health.Node.IsOn = false;
    }

    void Leave()
    {
        if (boss.OrNull() is not { } last) return;
        last.OnEnemyDieing -= Hide;
        (boss, last._bloodUIControl) = (null, null);
    }
}
