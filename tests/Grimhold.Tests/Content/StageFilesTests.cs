/*
 * Unpacks the stage files and checks their layout, their coins and their leaders. Read turns the
 * packed text of one stage into a LevelModel for both tests: one goes through the files whose
 * names begin with Level_, the other through the last stage of each zone.
 */
namespace Grimhold.Tests.Content;

public class StageFilesTests
{
    static LevelModel Read(string name) =>
        Json.Read<LevelModel>(StringToolbox.Base64ZipDecodeString(ContentFiles.Text($"Level/{name}.txt")!));

    [Fact]
    public void EveryStageOfTheCampaignHasASoundLayout()
    {
        var names = ContentFiles.List("Level").Select(p => Path.GetFileNameWithoutExtension(p)).Where(n => n.StartsWith("Level_")).ToList();
        Assert.Equal(332, names.Count);
        foreach (var name in names)
        {
            var level = Read(name);
            Assert.True(level.listWaveLevel.Count > 0 && level.listWaveLevel.All(w => w.listEnemy.Count > 0), $"{name} has an empty wave");
            Assert.True(level.listWaveLevel.All(w => w.listEnemy.All(e => e is { posX: >= 0 and <= 20, posY: >= 0 and <= 20 })),
                $"{name} has enemies outside the spawn grid");
            Assert.True(level.listWaveLevel.All(w => w.listEnemy.DistinctBy(e => (e.posX, e.posY)).Count() == w.listEnemy.Count),
                $"{name} has two enemies in a cell");
            foreach (var troop in level.listWaveLevel.Select(w => w.listEnemy))
            {
                Assert.InRange(troop.Count, 1, troop.Exists(e => e.isBoss) ? 33 : 22);
                // Two enemies are too close when they are less than 2 apart in posY and less than
                // 5 in posX: (3, 4) and (7, 5) fail, (3, 4) and (8, 4) pass.
                Assert.DoesNotContain(troop,
                    e => troop.Exists(other => other != e && Math.Abs(other.posY - e.posY) < 2 && Math.Abs(other.posX - e.posX) < 5));
            }
            if (level.zoneId == 0) continue;

            // The map promises these coins, and the kills pay them.
            int index = level.id + level.zoneId * 10 - 10;
            double promised = (300 + 600 * Math.Pow(1.06, index - 1)) * GameConstant.zoneCoisFactor[Math.Min(3, (index - 1) / 30)];
            // A kill pays at least one coin after rounding, hence the tolerance of 8%.
            double paid = level.listWaveLevel.SelectMany(w => w.listEnemy)
                .Sum(e => Math.Max(1, Math.Round(level.coinsFactor * e.coinsFactor)));
            Assert.InRange(paid / promised, 0.92, 1.08);
        }
    }

    [Fact]
    public void NoLeaderEndsTwoOfThreeNeighbouringZones()
    {
        var leaders = Enumerable.Range(1, 33)
            .Select(zone => Read($"Level_{zone}_10").listWaveLevel[^1].listEnemy.Find(e => e.isBoss)!.enemyID).ToList();
        // Each leader is compared with the two before it, so the same one may return after three
        // zones.
        for (int i = 2; i < leaders.Count; i++) Assert.DoesNotContain(leaders[i], leaders[(i - 2)..i]);
    }
}
