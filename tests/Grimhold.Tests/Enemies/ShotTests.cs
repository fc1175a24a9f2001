/*
 * Fires single shots from the "Bullet" pool and follows them through flight, hit and return. The
 * pool hands the same object out again, so several tests shoot twice and check that the second
 * flight begins without the marks of the first. Castle damage is read from Lost.
 */
namespace Grimhold.Tests;

public class ShotTests : EnemyTest
{
    static T Shoot<T>(string template, Vector2 from, Vector2 direction) where T : EnemyShot
    {
        var shot = Pool.Find("Bullet")!.Take(Templates.Get(template), from).Get<T>()!;
        shot.SetDirection(direction);
        return shot;
    }

    [Fact]
    public void AShotFliesAsItIsAimedAndStrikesOnce()
    {
        var thorn = Shoot<ThornBullet>("Thorn", new(0, 2), new(3, -4));
        Assert.True(Vector2.Distance(new(15, -20), thorn.direction) < 0.001f);
        // The aim (3, -4) lies at -53.13 degrees; the picture points up when unturned, which takes
        // off another 90.
        Assert.Equal(-143.13f, thorn.Node.Rotation, 0.01f);
        Play(0.1);
        // Direction times time times a speed of 0.3 gives a step of (0.45, -0.6) from (0, 2).
        Assert.True(Vector2.Distance(new(0.45f, 1.4f), thorn.Node.Position) < 0.01f, $"{thorn.Node.Position}");

        thorn.damage = 100;
        Until(() => Lost > 0, 3);
        // The extra half second gives a second strike time to show; it would carry the loss well
        // past 100.
        Play(0.5);
        Assert.InRange(Lost, 90, 100);
        Assert.False(thorn.Node.IsActive);

        // The same object flies again.
        Assert.Same(thorn, Shoot<ThornBullet>("Thorn", new(0, 2), -Vector2.UnitY));
        Until(() => thorn.isHit, 3);
    }

    [Fact]
    public void WhatMissesComesBackAtTheFieldsEdgeOrInTime()
    {
        var (up, still) = (Shoot<ThornBullet>("Thorn", new(0, 5), Vector2.UnitY), Shoot<ThornBullet>("Thorn", new(2, 0), default));
        still.speed = 0;
        Play(2);
        Assert.False(up.Node.IsActive);
        Assert.True(still.Node.IsActive);
        // By now 10.2 s have passed. A shot that stands still reaches no edge, so only its
        // lifetime can have ended it.
        Play(8.2);
        Assert.False(still.Node.IsActive);
        // The pool will hand this object out again, so the speed changed above is put back.
        still.speed = 0.3f;
    }

    [Fact]
    public void ASnowballSticksToTheWallForAMoment()
    {
        var ball = Shoot<GolemStone>("Snowball", new(0, -2), -Vector2.UnitY);
        Until(() => ball.isHit, 2);
        double lost = Lost;
        Play(0.7);
        Assert.True(ball.Node.IsActive && ball._hitEffect!.IsOn && !ball._projectileEffect!.IsOn);
        List<Glow> dangers = [];
        ball.Node.GetAllBelow(dangers);
        Assert.Empty(dangers);
        Assert.True(Lost <= lost);
        Play(0.2);
        Assert.False(ball.Node.IsActive);
        Shoot<GolemStone>("Snowball", new(0, 3), -Vector2.UnitY);
        Assert.True(!ball._hitEffect.IsOn && ball._projectileEffect.IsOn);
    }

    [Fact]
    public void ABallOfFireCanBeShotDownAndBurnsThoseAroundIt()
    {
        var ball = Shoot<BigFireBall>("FireBall", new(0, 2), -Vector2.UnitY);
        var (near, far) = (Send(1, 1, 3), Send(1, -4.5f, 3));
        Play(0.1);
        ball.AttachByHero(Hit(60));
        // The first hit leaves the ball 40 of its 100, and while it lives it burns nobody.
        Assert.Equal((40, 100), (ball.blood, near.blood));
        ball.AttachByHero(Hit(50));
        // The second hit is more than the 40 left, so the ball bursts: the enemy about 1.5 units
        // away loses 50, the one more than 4 units away nothing.
        Assert.Equal((50, 100), (near.blood, far.blood));
        Assert.False(ball.Node.IsActive);
        Assert.Equal(0, Lost);

        Assert.Same(ball, Shoot<BigFireBall>("FireBall", new(0, -3), -Vector2.UnitY));
        Assert.Equal(100, ball.blood);
        Until(() => Lost > 0, 3);
    }

    [Fact]
    public void AShotThatFliesFartherInAFrameThanTheCastleIsThickStillStrikesIt()
    {
        for (int i = 0; i < 8; i++)
        {
            // Starting heights half a unit apart let the frames fall differently against the wall,
            // so a lucky frame cannot hide a miss.
            var thorn = Pool.Find("Bullet")!.Take(Templates.Get<ThornBullet>("Thorn"), new(0, 5 + i * 0.5f));
            thorn.SetDirection(-Vector2.UnitY);
            thorn.speed = 7;
            double before = Lost;
            Play(0.3);
            Assert.True(Lost > before, $"shot {i} passed through");
        }
    }
}
