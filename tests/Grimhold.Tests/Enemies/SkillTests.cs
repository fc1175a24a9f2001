/*
 * Tests what enemies do besides walking and striking: mending, hastening, throwing, summoning,
 * armouring and losing their temper. Each test sends the one with the skill, often with neighbours
 * inside and outside its reach, and waits for the effect with a time limit. Enemies sent here
 * begin with 100 blood unless changed, so blood can be read as a percentage.
 */
namespace Grimhold.Tests;

public class SkillTests : EnemyTest
{
    [Fact]
    public void AHelperStrengthensThoseAroundItButNotItself()
    {
        // The Candle Child mends 40 % every six seconds, within three units.
        var helper = Send(19, 0, 4);
        // Two units from the helper and so within its reach, as is the boss on the other side; the
        // far one at 4.5 units is not.
        var near = Send(3, 2, 4);
        var far = Send(3, -4.5f, 4);
        var boss = Send(21, -2, 4);
        foreach (var e in new[] { helper, near, far, boss }) e.OnHitDamage(50, 0, 0);
        Until(() => near.blood > 50, 12);
        // 50 + 40 = 90 for the near one, while the helper and the far one keep their 50.
        Assert.Equal((50, 90, 50), (helper.blood, near.blood, far.blood));
        Assert.Equal(55, boss.blood); // nobody undoes half of his fight
        // Long enough for at least one more round of mending.
        Play(9);
        Assert.Equal(90, near.blood); // once in a life
    }

    [Fact]
    public void ALeaderUsesHisSkillWhileHeIsStillOnHisWay()
    {
        Send(5, 0, 4);
        var near = Send(1, 1.5f, 4, m => m.speed = 1);
        Until(() => near._moveObj.Pace > 0.2f, 5);
    }

    [Theory]
    [InlineData(11, 8)]
    [InlineData(33, 12)]
    [InlineData(41, 8)]
    public void AThrowerHitsTheWallFromAfar(int id, double damage)
    {
        var enemy = Send(id, 3, 4);
        // Without armour the loss equals the plain damage of the shot.
        Castle.castleArmor = Castle.armorBulf = 0;
        var shots = new List<ThornBullet>();
        Until(() =>
        {
            // Shots are gathered only until the wall is hit, and Assert.Single below then demands
            // that it was the first shot that struck.
            if (Lost == 0 && Scene.All<ThornBullet>().FirstOrDefault() is { } shot && !shots.Contains(shot)) shots.Add(shot);
            return Lost > 0;
        }, 14);
        Assert.Equal(damage, Lost, 0.1);
        Assert.True(enemy.Node.Y > 0);
        // The throw goes straight down, although the thrower stands three units off the middle.
        Assert.Equal(-1, Vector2.Normalize(Assert.Single(shots).direction).Y);
    }

    [Fact]
    public void ASummonerCallsItsBroodAndADeadOneDoesNot()
    {
        var (spider, other) = (Send(13, -3, 4), Send(13, 3, 4));
        // The list holds only the children here, not the two spiders, as the ids checked next
        // show.
        Until(() => Waves.listEnemy.Count == 6, 16);
        Assert.All(Waves.listEnemy, child => Assert.Equal((25, "EnemyChildSpider"), (child.enemyID, child.Node.Name)));
        // Rounding first makes an offset of up to half a unit count as 0, so at least one child
        // must come clearly to the side.
        int[] sides = [.. Waves.listEnemy.Select(c => Math.Sign(MathF.Round(c.Node.X - spider.Node.X)))];
        Assert.Contains(sides, s => s != 0);
        Slay(spider);
        Slay(other);
        // The whole brood came within 16 s before, so the same time without a new child shows that
        // the dead call nobody.
        Play(16);
        Assert.Equal(6, Waves.listEnemy.Count);
    }

    [Fact]
    public void ASingleShotGoesOffAtItsLine()
    {
        var golem = Send(26, 0, 3.5f);
        Until(() => Scene.All<ThornBullet>().Count == 1, 20);
        Assert.InRange(golem.Node.Y, -0.5, 0.6);
        Assert.Equal(15, Scene.All<ThornBullet>()[0].damage, 0.01);
        // Time for a second shot to appear, which must not happen.
        Play(6);
        Assert.Empty(Scene.All<ThornBullet>());
    }

    [Fact]
    public void TheHeraldsBannerArmoursThoseNearItWhileItLives()
    {
        var (herald, near) = (Send(14, 0, 3), Send(1, 1, 3));
        Play(0.3);
        // The banner brings a hit of 10 down to 7.86. Once the herald is dead the full 10 arrive
        // within 0.1 s, so the armour hangs on his life.
        Assert.Equal(7.86, Felt(), 0.01);
        Slay(herald);
        Play(0.1);
        Assert.Equal(10, Felt(), 0.01);

        double Felt()
        {
            double before = near.blood;
            near.AttachByHero(Hit(10), 100f);
            return before - near.blood;
        }
    }

    [Theory]
    [InlineData(6, "attack")]
    [InlineData(9, "attack_angry")]
    [InlineData(37, "attack_angry")]
    [InlineData(47, "attack")]
    public void AGhostLosesItsTemperOnceBelowHalfItsHealth(int id, string strikes)
    {
        var ghost = Send(id, 3, 3);
        // 40 leaves more than half of the blood and must change nothing, even after two seconds;
        // the 15 below bring it under half.
        ghost.OnHitDamage(40, 0, 0);
        Play(2);
        Assert.Equal("", ghost.skeletonAnimation.Skin);
        ghost.OnHitDamage(15, 0, 0);
        Until(() => ghost.skeletonAnimation.Skin == "angry", 3);
        Assert.Equal("angry", ghost.skeletonAnimation.Playing());
        Until(() => ghost._moveObj.moveSpeed == 2 * ghost.curEnemy.speed, 4);
        Until(() => ghost.skeletonAnimation.Playing() == strikes, 10);

        Slay(ghost);
        // Returned by hand so that the next Send takes the same object, which must have its calm
        // skin back.
        Waves.enemyPool.Return(ghost);
        Assert.Same(ghost, Send(id, 3, 3));
        Assert.Equal("", ghost.skeletonAnimation.Skin);
        // A critical hit of only 1 damage angers it too, with its health nearly full.
        ghost.AttachByHero(new() { damage = 1, CritRate = 100 }, false, false);
        Until(() => ghost.skeletonAnimation.Skin == "angry", 3);
    }

    [Fact]
    public void TheFlagGhostPlantsItsFlagWhichStrengthensWhoPasses()
    {
        var ghost = Send(32, 0, 4, m => m.speed = 0.5f);
        // The flag is due between 19 and 32 s after the ghost is sent.
        Play(19);
        Assert.Empty(Scene.All<DeathFlagSkillControl>());
        Until(() => Scene.All<DeathFlagSkillControl>().Count == 1, 13);
        Until(() => ghost.skeletonAnimation.Skin == "bare", 2);
        var flag = Scene.All<DeathFlagSkillControl>()[0].Node.WorldPosition;
        // Placed above the flag so that its walk to the wall leads it past.
        var passing = Send(1, flag.X, flag.Y + 1.5f);
        passing.OnHitDamage(50, 0, 0);
        Until(() => passing.blood > 50, 5);
        // The flag has given back 20 of the lost 50, and the armour stands at 10.
        Assert.Equal((70, 10), (passing.blood, passing.curEnemy.armor));
    }
}
