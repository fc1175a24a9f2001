namespace Grimhold.Tests;

/// <summary>Base of tests that play real battles without a window, on a fresh save.</summary>
public abstract class BattleTest : GameTest
{
    protected static GamePlayController Battle => GamePlayController.instance!;
    protected static CastleIngameController Castle => CastleIngameController.instance!;
    protected static EnemyWaveManager Waves => EnemyWaveManager.Instance!;

    /// <summary>Begins a battle as the script command does: "1 7 nightmare 1:20". Then plays until the waves begin.</summary>
    protected void Fight(string stage)
    {
        var load = StageCommand.Start(stage)!;
        Until(() => load.IsDone && EnemyWaveManager.Instance.OrNull() is { currentLevel: not null }, 10);
    }

    protected static void Slay(Enemy enemy) => enemy.EnemyDieImmediately();

    protected static void SlayAll()
    {
        foreach (var enemy in Waves.listEnemy.ToArray()) Slay(enemy);
    }

    /// <summary>Lets the wall fall.</summary>
    protected static void Fall()
    {
        Castle.curBlood = 1;
        Castle.EnemyAttack(1e9, 0, null);
    }
}
