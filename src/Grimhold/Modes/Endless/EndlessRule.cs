namespace Grimhold;

/// <summary>A check of the content: the endless road has enough waves to draw from, and a ladder that can be climbed.</summary>
sealed class EndlessRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) => value.Content switch
    {
        EndlessWaveData { endlessWave.Count: <= EndlessLevelManager.Waves } =>
            $"a kilometre draws {EndlessLevelManager.Waves} waves, and never the last one: there are too few",
        EndlessWaveData data when data.endlessWave.SelectMany(wave => wave.listEnemy)
            .FirstOrDefault(place => !data.HasFactors(place.enemyID)) is { } place =>
            $"enemy {place.enemyID} has no hpFactor or no dmgFactor",
        EndlessAssetData data when new EndlessConfig { list = data.listEndlessPrizeModel }.Checked() is null =>
            "the ladder needs rungs that rise from above 0",
        _ => null
    };
}
