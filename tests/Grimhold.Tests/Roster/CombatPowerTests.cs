/*
 * Checks the single number that sums up a hero's strength, built from one hand-made evolution row.
 */
namespace Grimhold.Tests;

public class CombatPowerTests : WorldTest
{
    /// <summary>
    /// In the first row 100 × 2 × (1 + 0.5 × 2) gives 400, which armor and blood raise 2000-fold.
    /// Without both, the plain 200 stays instead of falling to 0.
    /// </summary>
    [Theory]
    [InlineData(100, 2, 50, 200, 20, 1000, 800000)]
    [InlineData(100, 2, 10, 150, 10, 1000, 344999)] // just below 1.15 in single precision
    [InlineData(100, 2, 0, 0, 0, 0, 200)]
    public void PowerJoinsAllValues(float damage, float rate, float critRate, float crit, float armor, float blood, long power)
    {
        TestHome.Fresh();
        var row = new EvolutionLevel { damage = damage, atkRate = rate, critRate = critRate, crit = crit, armor = armor, blood = blood };
        var stats = new HeroData { curHero = new() { level = 1, evolutionLevel = 1, evolutionList = [row] } };
        Assert.Equal(power, stats.GetHeroCP());
    }
}
