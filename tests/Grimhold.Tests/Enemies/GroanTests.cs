/*
 * Raises an enemy's coming into view between two equal seeds and checks that the next random draw
 * stays the same.
 */
namespace Grimhold.Tests;

public class GroanTests : EnemyTest
{
    [Fact]
    public void AGroanTakesNothingFromTheDrawsOfTheGame()
    {
        var enemy = Send(1);
        Assert.NotNull(enemy.Get<Groan>());
        Rand.Seed(3);
        float undisturbed = Rand.Value;
        Rand.Seed(3);
        enemy.CameIntoView.Raise();
        Assert.Equal(undisturbed, Rand.Value);
    }
}
