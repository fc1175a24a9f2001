namespace Grimhold;

/// Who sends the enemies of the running battle: each mode has its own. Found by IBattleWaves.Running.
public interface IBattleWaves
{
    static IBattleWaves? Running => Scene.Single<IBattleWaves>();

    event EnemyWaveManager.OneEnemyKill? OnEnemyKill;

    /// The wall has fallen.
    void OnGameOver();

    /// A coin has arrived.
    void CollectMoney(double value);

    /// An enemy calls another one to its side.
    void BossCallEnemySpawn(Node template, float x, float y, int enemyID);
}
