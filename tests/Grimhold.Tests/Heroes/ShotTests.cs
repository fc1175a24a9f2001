/*
 * Fires single shots and missiles over the empty field and checks what they hit, how far they go
 * and how they end. The usual course is to place targets, let a frame pass, shoot upwards from the
 * muzzle, play until the flight is over and compare the blood lost. Shots live in the pool named
 * Bullet, so several tests also check that they are switched off or back there afterwards.
 * Missiles need more than a plain shot, which Launch adds.
 */
namespace Grimhold.Tests.Heroes;

public class ShotTests : RangeTest
{
    static readonly Vector2 muzzle = new(0, -6);

    [Theory]
    [InlineData(1, 1, 100, 0, 0)]
    [InlineData(3, 1, 100, 100, 100)]
    [InlineData(3, 5, 100, 0, 0)] // the first one blocks it
    public void PiercesUntilItsBudgetIsSpent(int pierces, int blockOfFirst, double first, double second, double third)
    {
        Enemy[] row = [Stand(0, -3), Stand(0, -1), Stand(0, 1), Stand(0, 3)];
        // The block is what this enemy takes from the shot's budget. At 1, a budget of 3 lasts for
        // three enemies and the fourth is spared; at 5 the first one uses it up.
        row[0].curEnemy.bulletBlock = blockOfFirst;
        Frame();
        var shot = Shoot("BulletBow", muzzle, Vector2.UnitY, Strength(100, pierces));
        Play(1);
        Assert.Equal([first, second, third, 0], row.Select(Lost));
        Assert.False(shot.Node.IsActive);
    }

    [Fact]
    public void Flies20UnitsASecondAndEndsAtTheEdge()
    {
        Frame();
        // The direction is three units long, yet the speed stays 20: from -6 the shot reaches 4
        // after half a second, and the edge before a whole one is over.
        var shot = Shoot("BulletBow", muzzle, new(0, 3), Strength(1));
        Play(0.5);
        Assert.Equal(4, shot.Node.Y, 0.5f);
        Play(0.5);
        Assert.False(shot.Node.IsActive);
        Assert.Same(shot, Shoot("BulletBow", muzzle, Vector2.UnitY, Strength(1))); // it was back in its pool
    }

    [Fact]
    public void WithoutADirectionItFliesStraightUp()
    {
        // A zero vector has no direction to normalize, so the shot needs one to fall back on.
        var shot = Shoot("BulletBow", muzzle, Vector2.Zero, Strength(1));
        Play(0.2);
        Assert.Equal(0, shot.Node.X);
        Assert.True(shot.Node.Y > muzzle.Y + 2);
    }

    [Fact]
    public void HitsOfSkillShotsDoNotEndThem()
    {
        Enemy[] row = [Stand(0, -3), Stand(0, 0), Stand(0, 3)];
        Frame();
        var shot = Shoot("BulletBow", muzzle, Vector2.UnitY, Strength(10));
        // The tag is what counts here: Strength gives a budget of one hit, and still the three
        // enemies are struck.
        shot.Node.Tag = Tag.Skill;
        Play(1);
        Assert.Equal([10d, 10, 10], row.Select(Lost));
        Play(5);
        Assert.False(shot.Node.IsOn);
    }

    [Fact]
    public void LooksOfHitsReturnToTheirPool()
    {
        var pool = Pool.Find("Bullet")!.Node;
        // Each round lasts long enough for shot and look to return, so the next takes the same two
        // again. A copy that failed to return would raise the number of children.
        for (int i = 0; i < 5; i++)
        {
            Stand(0, 0);
            Frame();
            Shoot("BulletBow", muzzle, Vector2.UnitY, Strength(1));
            Play(3);
        }
        Assert.Equal(2, pool.ChildCount); // one shot and one look
    }

    [Theory]
    [InlineData(0, -4)]
    [InlineData(2, 3.5f)]
    [InlineData(-4, 2)]
    public void AMissileFindsItsTargetAndStrikesAllAroundIt(float x, float y)
    {
        var target = Stand(x, y);
        var near = Stand(x + 0.4f, y);
        // At least 4 away from the target, well outside the blast of 1.5, whereas near stands only
        // 0.4 from it.
        var far = Stand(x < 0 ? 4 : -4, y);
        Frame();
        Launch(target.Node);
        Play(4);
        Assert.Equal([50d, 50, 0], new[] { target, near, far }.Select(Lost));
    }

    [Fact]
    public void AMissileBurstsWhereItsTargetDied()
    {
        var (target, near) = (Stand(0, 3), Stand(0.5f, 3));
        Frame();
        Launch(target.Node);
        Play(0.1);
        // Destroyed in flight, the target leaves the missile only the place where it last was; the
        // neighbour, half a unit away, has to feel the burst there.
        target.Node.Destroy();
        Play(4);
        Assert.Equal(50, Lost(near));
    }

    /// <summary>
    /// The radius is given after the shot has left the pool, by a bullet model of its own; the
    /// target comes last and makes the missile seek.
    /// </summary>
    static void Launch(Node target)
    {
        var missile = Shoot("BulletFirework", muzzle, Vector2.UnitY, Strength(50));
        missile._bulletModel = new() { rangeAoe = 1.5f };
        missile.Get<RocketBullet>()!.SetRocketTarget(target);
    }

    [Fact]
    public void ATankOfGasTakesOneHitFromEachShot()
    {
        var tank = Templates.Get<GasTankControl>("GasTank").Copy();
        tank.DropGasTank(Vector2.Zero, hits: 1);
        Play(1);
        var behind = Stand(0, 3);
        Frame();
        // A budget of 4 would carry the shot on to the enemy behind, but the tank ends it. Once
        // its single hit is used up, the second shot passes through.
        Shoot("BulletBow", muzzle, Vector2.UnitY, Strength(1, pierces: 4));
        Play(1);
        Assert.Equal((0, 0), (tank.numbAttack, Lost(behind)));
        Shoot("BulletBow", muzzle, Vector2.UnitY, Strength(1, pierces: 4));
        Play(1);
        Assert.Equal((0, 1), (tank.numbAttack, Lost(behind)));
    }

    [Fact]
    public void AMissileWithoutATargetBurstsBeyondTheEdge()
    {
        var missile = Shoot("BulletFirework", new(0, -5), Vector2.UnitY, Strength(10));
        missile.Get<RocketBullet>()!.SetRocketTarget(null);
        // Goes frame by frame and stops at the hit, because the look of the burst is active only
        // for a while. 600 frames are the limit if it never comes.
        for (int i = 0; i < 600 && !missile.isHit; i++) Frame();
        Assert.Contains(Pool.Find("Bullet")!.Node.Children, node => node is { Name: "HitFirework", IsActive: true });
    }

    [Theory]
    [InlineData("ShotMoth", true)]
    [InlineData("ShotRock", false)]
    public void BallsOfFireStrikeTanksAndWhatBossesThrowButRocksDoNot(string shot, bool strikes)
    {
        var tank = Templates.Get<GasTankControl>("GasTank").Copy();
        tank.DropGasTank(new(-2, 0), hits: 5);
        var ball = Templates.Get<BigFireBall>("FireBall").CopyAt(new(2, 0));
        ball.SetDirection(-Vector2.UnitY);
        // Held in place, the ball stays in the path of the second shot, as the tank at x = -2 is
        // in that of the first.
        ball.speed = 0;
        Play(1);
        Shoot(shot, new(-2, -3), Vector2.UnitY, Strength(10));
        Shoot(shot, new(2, -3), Vector2.UnitY, Strength(10));
        Play(1);
        Assert.Equal((strikes, strikes), (tank.numbAttack < 5, ball.blood < ball.startBlood));
    }
}
