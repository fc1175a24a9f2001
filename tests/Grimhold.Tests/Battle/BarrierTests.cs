/*
 * Checks how much a barrier in front of the wall withstands, and that enemies reach the wall only
 * after a barrier.
 */
namespace Grimhold.Tests;

public class BarrierTests : BattleTest
{
    /// <summary>
    /// A wall of 5000 gives 1000, but one of 400 gives 400 and not 80.
    /// </summary>
    [Theory]
    [InlineData(5000, 1000)]
    [InlineData(400, 400)]
    public void ABarrierIsAFifthOfTheWall(double wall, double barrier)
    {
        Fight("1 1");
        Castle.blood = wall;
        var one = Scene.All<BarrierControl>()[0];
        one.EnemyAttack(barrier - 1);
        Assert.Equal(1, one.blood);
        one.EnemyAttack(1);
        Assert.True(one.IsDown);
    }

    [Fact]
    public void EnemiesBreakItAndWalkOn()
    {
        Fight("1 1");
        // Without automatic attacks the enemies live long enough to get there.
        Prefs.SetInt("AutoAttack", 0);
        Assert.Equal(3, Scene.All<BarrierControl>().Count);
        double wall = Castle.curBlood;
        Until(() => Scene.All<BarrierControl>().Exists(b => b.blood > 0), 60);
        Assert.Equal(wall, Castle.curBlood);
        Until(() => Castle.curBlood < wall, 200);
        Assert.True(Scene.All<BarrierControl>().Count < 3);
    }
}
