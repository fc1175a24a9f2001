namespace Grimhold.Tests;

public class GroanTests : EnemyTest
{
    [Fact]
    public void A_groan_takes_nothing_from_the_draws_of_the_game()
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
