/*
 * Sends one enemy per theory case against the wall and demands the same life of each: it walks
 * down, costs the wall health twice, then dies with a single death event and nothing in the log.
 */
namespace Grimhold.Tests;

public class RosterTests : EnemyTest
{
    /// <summary>The enemies who stop before the wall to burn it.</summary>
    static readonly int[] afar = [24, 30, 42];

    [Theory]
    [MemberData(nameof(Everybody))]
    public void EverybodyWalksToTheWallStrikesItAndDies(int id)
    {
        var enemy = Send(id, 3, 0, m => m.blood = 1e6);
        Play(0.5);
        Assert.True(enemy.Node.Y < 0, "it walks down the street");
        Until(() => Lost > 0 && (enemy.enemyStatus == Enemy.EnemyStatus.Attack || afar.Contains(id)), 60);
        Assert.InRange(enemy.Node.Y, -3.45, afar.Contains(id) ? 0 : -3.2f);
        double first = Lost;
        Until(() => Lost > first, 25);

        int deaths = 0;
        enemy.OnEnemyDieing += _ => deaths++;
        Slay(enemy);
        Play(1);
        Assert.Equal("die", enemy.skeletonAnimation.Playing());
        Assert.Equal(1, deaths);
        Assert.Empty(log);
    }

    /// <summary>
    /// Ids count up from 1 and end at the first without a template, so the numbering must have no
    /// gaps.
    /// </summary>
    public static TheoryData<int> Everybody =>
        [.. Enumerable.Range(1, 1000).TakeWhile(id => ContentFiles.Exists($"templates/enemies/Enemy{id}.xml"))];
}
