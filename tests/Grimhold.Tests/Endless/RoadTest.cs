namespace Grimhold.Tests;

/// <summary>Base of tests with a player to whom the endless road is open, with three heroes at level 60.</summary>
public abstract class RoadTest : GameTest
{
    protected const string Progress = "5 5 1:60:2:4 2:60:2:6 3:60:2:8";

    protected static EndlessDBModel Row => EndlessManager.Row;
    protected static EndlessAssetData Tuning => EndlessManager.Tuning;
    protected static ZombieEndlessManager Road => ZombieEndlessManager.Instance!;
    protected static GamePlayController Battle => GamePlayController.instance!;
    protected static IEnumerable<MainHeroIngameController> Heroes =>
        CastleIngameController.instance!.listMainHero.Select(slot => slot._mainHeroController!);

    /// <summary>
    /// Walks on a road as the command "road" says, until the first wave is out. Nobody shoots at it; no boss comes, and no prize board.
    /// </summary>
    protected void Walk(string road, string scene = "Endless2", string progress = Progress)
    {
        ProgressCommand.Make(progress);
        Tuning.endlessDataModel.bossPercentOnWave = 0;
        LuckyLootBox.NoteShown();
        Do($"road {road}", $"scene {scene}");
        UntilAWaveIsOut();
    }

    protected void UntilAWaveIsOut()
    {
        Until(() => ZombieEndlessManager.Instance is { listEnemy.Count: > 0 }, rate: 20);
        Do("ceasefire");
    }

    /// <summary>Does something, and plays until it has loaded the scene anew.</summary>
    protected void UntilReloaded(Action cause)
    {
        var old = Road;
        cause();
        Until(() => ZombieEndlessManager.Instance is { } road && !ReferenceEquals(road, old), rate: 20);
        UntilAWaveIsOut();
    }

    protected static void SlayAll()
    {
        foreach (var enemy in Road.listEnemy.ToArray()) enemy.OnHitDamage(double.MaxValue, 0, 0);
    }

    protected void ClearKm()
    {
        for (int km = Row.numbKm; Row.numbKm == km; SlayAll()) UntilAWaveIsOut();
    }

    /// <summary>Opens the Endless tab at home.</summary>
    protected static void AtHome(params string[] before) => Do([$"progress {Progress}", .. before, "tap tabEndless", "wait 0.6"]);

    protected static void Own(ReSearchSkillType type, float percent) =>
        ZombieSaveGameManager.instance.listReSearchSkillModel.Add(new()
        {
            skillType = type,
            percentUp = percent,
            curLevel = 1,
            name = "perk_17"
        });
}
