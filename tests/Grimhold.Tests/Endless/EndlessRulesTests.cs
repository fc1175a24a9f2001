/*
 * Checks the numbers behind the endless road without playing through it: prices and payments by
 * kilometre, the drawing of waves, the walk of an absent squad and the prize board. The tests call
 * the rule classes directly. What these read, such as wave patterns, the saved squad or the
 * player's zone, is set just before the call.
 */
namespace Grimhold.Tests;

public class EndlessRulesTests : RoadTest
{
    [Fact]
    public void KilometresAskAndPayByTheirFormulas()
    {
        Assert.Equal([2000, 6756, 0, 4120],
            [Tuning.GetLevelToken2(1), Tuning.GetLevelToken2(10), Tuning.GetTotalTokenOnKM(0), Tuning.GetTotalTokenOnKM(2)]);
        Assert.Equal([200000, 272000], [Tuning.GetLevelBlood(0), Tuning.GetLevelBlood(10)]);
        // Research points begin at kilometre 100; 99 still gives none.
        Assert.Equal([0, 28891, 29154],
            [Tuning.GetNewRPPrestige(99, 0), Tuning.GetNewRPPrestige(100, 0), Tuning.GetNewRPPrestige(100, 25)]);
        Assert.Equal(300 + 1.06 * 1.06 * 600, Tuning.GetLevelToken(2), 0.01);
        // Both sides of kilometre 10 are checked because the damage leaps there, from 1.8 to 4.
        Assert.Equal(1.8, EndlessManager.GetEnemyBaseDamage(9), 1e-6);
        Assert.Equal(4, EndlessManager.GetEnemyBaseDamage(10), 1e-6);
    }

    [Theory]
    [InlineData(6, 5)]
    [InlineData(3, 2)]
    [InlineData(1, 1)]
    public void NoWaveIsDrawnTwiceAndTheLastNever(int patterns, int waves)
    {
        // startPos.X carries the pattern's number, so that drawn waves can be recognised. Of six
        // patterns 0 to 4 are drawn and 5 is not; a lone pattern is used although it is the last.
        Definitions.Get<EndlessWaveData>().endlessWave =
            [.. Enumerable.Range(0, patterns)
                .Select(i => new EndlessWaveData.Wave { listEnemy = [new() { enemyID = 3, startPos = new(i, 6) }] })];
        var drawn = Put<EndlessLevelManager>().GetEnemyWave(10).listWaveLevel;
        Assert.Equal(Enumerable.Range(0, waves), drawn.Select(wave => (int)wave.listEnemy[0].startPos.X).Order());
        Assert.Equal((5, 4, 8),
            (drawn[0].totalEndlessBloodFactor, drawn[0].listEnemy[0].hpEndlessBase, Math.Round(drawn[0].listEnemy[0].damageEndless)));
    }

    /// <summary>A squad that beats each kilometre at once still rests 15, 15, 30, 45 ... seconds.</summary>
    [Theory]
    [InlineData(10, 400, "1#2#3", 5, 0)]
    [InlineData(10, 400, "1#2#3", 5.5, 5)]
    [InlineData(10, 400, "9#x##1", 5.5, 5)]
    [InlineData(10, 400, "", 600, 0)]
    [InlineData(0, 400, "1#2#3", 600, 0)]
    [InlineData(10, 400, "1#2#3", -600, 0)]
    [InlineData(200, 1, "1#2#3", 1e6, 0)]
    public void TheSquadWalksOnAsFarAsTimeAndHealthLast(int km, int level, string squad, double minutes, int walked)
    {
        ProgressCommand.Make(Progress);
        Do("clock 2026-03-05 14:25", $"road {km} {level}");
        EndlessSquadDBModel.SetEndlessSquad(squad);
        // Shortens the absence by 0.999 seconds: the case of 5.5 minutes passes 329.001 seconds
        // and must still give 5 kilometres.
        Row.lastTimePlayEndless = Clock.Write(Clock.Now.AddMinutes(-minutes).AddSeconds(0.999));
        Assert.Equal(walked, EndlessManager.GetInstance().CheckOfflineKM());
    }

    [Fact]
    public void ThePrizeBoardDrawsByItsChancesAndCanGiveAllThatItShows()
    {
        // 0.4 is still slot 0, and a draw of exactly 1 must not run past slot 7.
        Assert.Equal([0, 0, 2, 3, 4, 5, 6, 7, 7], new[] { 0, 0.4f, 0.41f, 0.52f, 0.6f, 0.7f, 0.9f, 0.96f, 1 }.Select(LuckyLootBox.SlotAt));
        foreach (int zone in new[] { 4, 6, 8, 10, 11 })
            for (int i = 0; i < 40; i++)
            {
                Player.zoneID = zone;
                Assert.All(new LuckyLootBox().Prizes[1..], prize => Assert.Null(prize.Fault()));
            }
        var box = new LuckyLootBox();
        Assert.Equal(50_000, box.Tokens);
        Assert.InRange(box.Prizes[7].Id, 16, 22);
    }
}
