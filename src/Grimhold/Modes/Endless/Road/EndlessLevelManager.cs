namespace Grimhold;

/// <summary>Makes the kilometres of the endless road from the waves of EndlessLevelManager.json.</summary>
public sealed class EndlessLevelManager : Component
{
    /// <summary>How many waves one kilometre has.</summary>
    public const int Waves = 5;

    /// <summary>
    /// Draws the waves of a kilometre. None comes twice, and the last of the list never. The caller shares out health and tokens.
    /// </summary>
    public LevelModel GetEnemyWave(int km)
    {
        var data = Definitions.Get<EndlessWaveData>();
        var drawn = data.endlessWave[..Math.Max(1, data.endlessWave.Count - 1)];
        OstrelHelper.Shuffle(drawn);
        double damage = EndlessManager.GetEnemyBaseDamage(km);
        var level = new LevelModel { Type = LevelType.Endless };
        foreach (var pattern in drawn.Take(Waves))
        {
            var wave = new WaveModel();
            foreach (var place in pattern.listEnemy)
            {
                float blood = data.hpFactor[place.enemyID - 1];
                wave.listEnemy.Add(new()
                {
                    enemyID = place.enemyID,
                    startPos = place.startPos,
                    _newEndless = true,
                    hpEndlessBase = blood,
                    damageEndless = damage * data.dmgFactor[place.enemyID - 1]
                });
                wave.totalEndlessBloodFactor += blood;
            }
            level.listWaveLevel.Add(wave);
        }
        return level;
    }
}
