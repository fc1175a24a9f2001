namespace Grimhold;

/// <summary>
/// The bar that shows how near the end of the stage is: a pointer comes down to the castle with the time. Marks stand where each wave ends,
/// by the number of its enemies.
/// </summary>
public sealed class WaveProgressBar : Component
{
    const float Step = 0.1f;

    public Box _bgTrans;
    public ProgressBarFill _progressFill;
    public List<Box> _mileStoneTrans;
    /// <summary>The part of the bar that is left free at its lower end.</summary>
    public float _castleProgressHeight = 70;

    [NotCopied] public int _totalEnemy;
    float _currentTime, _totalTimeOfWave = 5;
    Routine? upgradeProgress;

    static LevelModel? Level => EnemyWaveManager.Instance?.currentLevel;

    /// <summary>Prepares the bar when a stage begins. Other modes have no such bar.</summary>
    public void SetUp()
    {
        Node.IsOn = Level is not null;
        if (Level is not { } level) return;
        _progressFill.SetFillAmount(0, LevelType.Normal, forceUpdate: true);
        _totalEnemy = level.GetLeveEnemyAmount();
        float perEnemy = (_bgTrans.Size.Y - _castleProgressHeight) / Math.Max(1, _totalEnemy), at = 0;
        for (int i = 0; i < _mileStoneTrans.Count; i++)
        {
            var stone = _mileStoneTrans[i];
            stone.Node.IsOn = i < level.listWaveLevel.Count;
            if (!stone.Node.IsOn) continue;
            at -= perEnemy * level.GetWaveEnemyAmount(i);
            stone.Anchored = new(stone.Anchored.X, at);
        }
        _currentTime = 0;
        _totalTimeOfWave = level.GetAllTimeTakeToSpawn();
        Stop(upgradeProgress);
        upgradeProgress = Run(Advance());
    }

    IEnumerator<Wait> Advance()
    {
        while (_currentTime < _totalTimeOfWave)
        {
            _currentTime += Step;
            _progressFill.SetFillAmount(_currentTime / _totalTimeOfWave, LevelType.Normal, forceUpdate: false);
            yield return Wait.Seconds(Step);
        }
    }

    /// <summary>Shows the boss of a new wave in place of the pointer. A great one leads the tenth wave.</summary>
    public void UpdateProgress(int _enemyAmount, bool isNewWave, int waveIndex)
    {
        if (isNewWave && Level?.CheckWaveHasBoss(waveIndex) == true)
            _progressFill.ShowIcon(waveIndex == 9 ? LevelType.bigBoss : LevelType.MiniBoss);
    }
}
