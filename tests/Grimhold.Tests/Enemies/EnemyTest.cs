namespace Grimhold.Tests;

/// <summary>
/// Base of tests on the street of a real battle in which nobody else comes, no hero shoots and nothing stands in the way.
/// </summary>
public abstract class EnemyTest : BattleTest
{
    protected const double Strong = 1e7;

    protected EnemyTest()
    {
        Fight("1 1");
        Until(() => Castle.isfinishLoadUI, 10);
        Frame();
        Waves.StopRoutines();
        foreach (var slot in Castle.listMainHero) slot.Node.Destroy();
        foreach (var barrier in Battle.listBarrier) barrier.Destroy();
        Castle.curBlood = Castle.blood = 1e9;
        Frame();
        log.Clear();
    }

    /// <summary>Sends an enemy with 100 blood, no armour and 10 a blow, unless changed.</summary>
    protected static Enemy Send(int id, float x = 0, float y = 0, Action<EnemyModel>? change = null) =>
        Send(EnemyDataByID.GetGameObjectByID(id), id, x, y, change);

    /// <summary>Puts up an enemy who can take much, and does not walk.</summary>
    protected static Enemy Stand(float x, float y)
    {
        var enemy = Send(1, x, y, m => { m.blood = Strong; m.speed = 0; m.extraHighSpeed = 0; });
        Play(0.1);
        return enemy;
    }

    /// <summary>What somebody who stands has lost.</summary>
    protected static double Felt(Enemy enemy) => Math.Round(Strong - enemy.blood, 2);

    protected static Enemy Send(Node template, int id, float x, float y, Action<EnemyModel>? change = null)
    {
        var model = new EnemyModel();
        model.CopyByOther(Game.GetEnemyWithID(id)!);
        model.blood = 100;
        model.damage = 10;
        model.armor = 0;
        model.armorUpgrade = 0;
        change?.Invoke(model);
        var enemy = Waves.enemyPool.Take(template, new(x, y)).Get<Enemy>()!;
        enemy.SetEnemy(model);
        return enemy;
    }

    /// <summary>What the castle has lost so far.</summary>
    protected static double Lost => 1e9 - Castle.curBlood;

    protected static HeroDataModel Hit(double damage) => new() { damage = damage };
}
