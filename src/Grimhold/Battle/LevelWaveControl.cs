namespace Grimhold;

/// <summary>The strip of cells that shows how far a stage has come: one for each wave, which fills until the next.</summary>
public sealed class LevelWaveControl : Component
{
    /// <summary>The cells of the strip, at least one; the others are copies of it.</summary>
    public List<WaveCellUI> listWaveCell = [];

    [NotCopied] WaveCellUI? curWaveUI;
    [NotCopied] LevelModel? currentLevel;

    /// <summary>Prepares the strip for a stage. numbWave is how many waves are over already.</summary>
    public void SetupWave(LevelModel level, int numbWave)
    {
        currentLevel = level;
        EndCurrent();
        int waves = level.listWaveLevel.Count;
        while (listWaveCell.Count < waves) listWaveCell.Add(listWaveCell[0].Copy(listWaveCell[0].Node.Parent));
        for (int i = 0; i < listWaveCell.Count; i++)
        {
            listWaveCell[i].Node.IsOn = i < waves;
            listWaveCell[i].ResetCounter();
            var boss = i == waves - 1 ? LevelType.bigBoss : LevelType.MiniBoss;
            listWaveCell[i].ShowBoss(level.CheckWaveHasBoss(i) ? boss : LevelType.Normal);
            if (i < numbWave) listWaveCell[i].EndCounter();
        }
    }

    /// <summary>Lets the cell of a wave fill until the next one comes.</summary>
    public void StartSpawmWave(int wave)
    {
        EndCurrent();
        if (currentLevel is not { listWaveLevel: { Count: > 0 } waves }) return;
        wave = Math.Min(wave, waves.Count - 1);
        curWaveUI = listWaveCell[wave];
        curWaveUI.StartLevel(currentLevel.levelWaveDelay > 0 ? currentLevel.levelWaveDelay
            : waves[Math.Min(wave + 1, waves.Count - 1)].delayTime);
    }

    void EndCurrent()
    {
        curWaveUI.OrNull()?.EndCounter();
        curWaveUI = null;
    }
}
