namespace Grimhold.Tests;

/// <summary>The player has to see whom he fights.</summary>
public class SightTests : EnemyTest
{
    static Enemy Stand(int id, float x, float y) => Send(id, x, y, m => (m.blood, m.speed, m.extraHighSpeed) = (1e6, 0, 0));

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, SpawnGrid.Columns - 1)]
    [InlineData(7, 0)]
    public void TheOutermostKeepToTheStreet(int id, int column)
    {
        var from = Waves.grid.Cell(column, 0);
        var enemy = Send(id, from.X, from.Y);
        Until(() =>
        {
            float kerb = 2.45f + 0.24f * (Street.End - Math.Min(enemy.Node.Y, Street.End)); // as it is drawn
            Assert.InRange(enemy.Node.X, -kerb, kerb);
            return enemy.enemyStatus == Enemy.EnemyStatus.Attack;
        }, 60, 20);
        if (id == 1) Assert.Equal(3.6, Math.Abs(enemy.Node.X), 0.1);
    }

    [Theory]
    [InlineData(21)]
    [InlineData(48)]
    public void ABossEntersBelowTheBandAndGrowsAsHeComes(int id)
    {
        var (far, near) = (Stand(id, 0, Street.End), Stand(id, 0, 1));
        Play(0.2);
        Assert.InRange(far.skeletonAnimation.Bounds.Top, Street.End + 2, 7.7);
        Assert.Equal(Vector2.One, near.skeletonAnimation.Node.Parent!.Scale);
    }

    [Fact]
    public void SteadyFireNeitherWashesItOutNorBuriesItInNumbers()
    {
        var enemy = Stand(1, 0, 0);
        int warm = 0;
        for (int i = 0; i < 120; i++, Frame())
        {
            enemy.OnHitDamage(5000, 0, 0);
            if (enemy.skeletonAnimation.Tint != Color.White) warm++;
            Assert.InRange(Battle.numbTextDmg, 0, 2);
        }
        Assert.InRange(warm, 10, 25);
        Assert.Contains(Scene.All<TextDamage>(), number => number._txtNumber.Text is "240K" or "245K");
    }

    [Fact]
    public void InACrowdNumbersTakeTurns()
    {
        List<Enemy> crowd = [Stand(1, 0, 0), Stand(1, 0.3f, 0), Stand(1, 0.6f, 0.2f)];
        foreach (var enemy in crowd) enemy.OnHitDamage(2e5, 0, 0);
        Assert.Equal(1, Battle.numbTextDmg);
        Play(0.6);
        Assert.Equal(2, Battle.numbTextDmg);
    }

    [Fact]
    public void AnAllyTurnsPaleWhileAnEnemyIsHiddenBehindHim()
    {
        var slot = Castle.allySlots[2];
        slot.SetAlliesHero(Game.GetAlliesHeroWithID(4)!);
        var figure = slot.heroController!.skeletonAnimation;
        var spiderling = Send(31, slot.Node.X, -3);
        Until(() => figure.Tint.A < 128, 5);
        Slay(spiderling);
        Until(() => figure.Tint.A == 255, 1);
    }
}
