namespace Grimhold;

/// <summary>Who sends the enemies of the running battle: each mode has its own. Found by IBattleWaves.Running.</summary>
public interface IBattleWaves
{
    static IBattleWaves? Running => Scene.Single<IBattleWaves>();

    event EnemyWaveManager.OneEnemyKill? OnEnemyKill;

    /// <summary>The wall has fallen.</summary>
    void OnGameOver();

    /// <summary>A coin has arrived.</summary>
    void CollectMoney(double value);

    /// <summary>An enemy calls another one to its side.</summary>
    void BossCallEnemySpawn(Node template, float x, float y, int enemyID);
}
