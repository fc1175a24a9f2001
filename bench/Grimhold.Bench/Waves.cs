/*
 * Looks up a stage's level and prints a line for the stage and one for each wave, with its enemies
 * counted by kind.
 */
namespace Grimhold.Bench;

/// <summary>Tells who comes in a stage, wave by wave.</summary>
static class Waves
{
    public static void Show(StagePlace stage)
    {
        var level = MapManager.GetInstance().GetLevel(stage.Entry)!;
        Console.WriteLine($"{stage.zoneID}-{stage.stageID}: blood times {level.levelBloodFactor}, {stage.DayCoins:0} coins");
        foreach (var wave in level.listWaveLevel)
        {
            // Kinds keep the order of their first appearance: ids 3, 5, 3 give two of 3, then one
            // of 5.
            var kinds = wave.listEnemy.GroupBy(enemy => enemy.enemyID)
                .Select(kind => $"{kind.Count()} {Game.GetEnemyWithID(kind.Key)!.name}");
            Console.WriteLine($"  {wave.waveID}: {string.Join(", ", kinds)}; blood times {wave.bloodFactor:0.##}");
        }
    }
}
