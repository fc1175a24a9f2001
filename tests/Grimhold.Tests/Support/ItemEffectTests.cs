/*
 * Checks what the items do once they are used: mending, bombs, rockets, the horn and the gas tank.
 * Target places enemies who stand still and have so much blood that they outlive the blows, and
 * Hurt gives what they lost. Most tests use an item through Items.UsedSkill and let time pass,
 * while the gas tank is dragged into place by Drop.
 */
namespace Grimhold.Tests;

public class ItemEffectTests : ItemTest
{
    const double Endless = 1e9;

    static Enemy Target(float x, float y)
    {
        // No speed and a switched-off movement keep him in place, so the distances chosen by the
        // tests hold.
        var enemy = Send(1, x, y, m => { m.blood = Endless; m.speed = 0; });
        enemy._moveObj.IsOn = false;
        return enemy;
    }

    static double Hurt(Enemy enemy) => Endless - enemy.blood;

    [Fact]
    public void TeaMendsAQuarterOfTheWall()
    {
        Castle.curBlood = Castle.blood / 2;
        Items.UsedSkill(Heal);
        Assert.Equal(Castle.blood * 0.75, Castle.curBlood);
    }

    /// <summary>Each flight drops one bomb, and everybody on the street feels it once.</summary>
    [Theory]
    [InlineData(Moonfall), InlineData(Comet)]
    public void SomethingFromTheSkyStrikesTheWholeStreet(int id)
    {
        Enemy near = Target(-3, -2), far = Target(3, 4);
        Items.UsedSkill(id);
        Until(() => Hurt(near) > 0, 5);
        Play(8);
        // Both feel the squad's strength plus a million once, wherever they stand. A second bomb
        // would double the sum.
        Assert.Equal((Castle.heroDPS + 1_000_000, Castle.heroDPS + 1_000_000), (Hurt(near), Hurt(far)));
        Assert.Empty(Scene.All<FallingBomb>().Concat<Component>(Scene.All<AirPlane>()));
    }

    [Theory]
    [InlineData(0, 800)]
    [InlineData(1e6, 250_000)]
    public void TheBeeBombsTheStreetFromTheWallToItsEnd(double squad, double blow)
    {
        // A bomb does a quarter of the squad's strength, 250,000 of 1e6, but at least 800.
        Castle.heroDPS = squad;
        Enemy[] row = [.. Enumerable.Range(0, 4).Select(i => Target(0, -2 + 2 * i))];
        Items.UsedSkill(Bees);
        // Collects the bombs seen over 8 s, as they are not all in the air at once; the set counts
        // each object once.
        var falling = new HashSet<Component>();
        for (int i = 0; i < 8 * 60; i++)
        {
            foreach (var bomb in Scene.All<BombAirPlaneUI>())
            {
                falling.Add(bomb);
                Assert.True(bomb.Node.Y <= Street.End);
            }
            Frame();
        }
        Assert.True(falling.Count >= 10);
        // How many bombs reach an enemy may differ, but each must feel at least one, and only
        // whole blows.
        Assert.All(row, enemy => Assert.True(Hurt(enemy) >= blow && Hurt(enemy) % blow == 0));
        Assert.Empty(Scene.All<FallingBomb>().Concat<Component>(Scene.All<AirPlane>()));
    }

    /// <summary>There are two volleys, each with a rocket for each of the strongest.</summary>
    [Theory]
    [InlineData(0, 5000)]
    [InlineData(1e6, 1_500_000)]
    public void RocketsRiseBelowTheStrongest(double squad, double rocket)
    {
        // A rocket does one and a half times the squad's strength, but at least 5000.
        Castle.heroDPS = squad;
        var weak = Send(1, 0, 0);
        Enemy[] strong = [.. new[] { -3.6f, -1.2f, 1.2f, 3.6f }.Select(x => Target(x, 3))];
        Play(0.1);
        Items.UsedSkill(Rockets);
        var rockets = new HashSet<BulletPlayerNormal>();
        for (int i = 0; i < 60; i++)
        {
            Frame();
            rockets.UnionWith(Scene.All<BulletPlayerNormal>());
        }
        Play(2);
        // Two volleys of four make eight, so each strong enemy feels two rockets and the weak one
        // keeps his 100 blood.
        Assert.Equal(8, rockets.Count);
        Assert.All(strong, enemy => Assert.Equal(2 * rocket, Hurt(enemy)));
        Assert.Equal(100, weak.blood);
    }

    [Fact]
    public void TheHornFindsEveryWeakSpotForHalfAMinute()
    {
        Fight("6 3 1:20 2:20");
        Until(() => Castle.isfinishLoadUI, 10);
        Play(5);
        var heroes = Castle.listMainHero.ConvertAll(slot => slot._mainHeroController!._heroDataModel);
        // Copied into an array at once, since a lazy query would read the changed rates later and
        // compare them with themselves.
        float[] before = [.. heroes.Select(h => h.CritRate)];
        Items.UsedSkill(Horn);
        Assert.Equal(before.Select(rate => rate + 100), heroes.Select(h => h.CritRate));
        // At 29.5 s the bonus must still be there; at 30.5 s the rates must be exactly the old
        // ones.
        Play(29.5);
        Assert.All(heroes, h => Assert.True(h.CritRate >= 100));
        Play(1);
        Assert.Equal(before, heroes.Select(h => h.CritRate));
    }

    // ---------------------------------------------------------------- the gas tank

    static GasTankControl Drop(Vector2 to)
    {
        // The finger is held off the target point by the offset, and the tank has to land at the
        // point itself. Single fails unless exactly one tank stands.
        Drag(Button(GasTank), to, offset: new(-3, 3));
        return Scene.All<GasTankControl>().Single();
    }

    [Fact]
    public void AGasTankFallsTakesItsHitsAndHurtsTenTimes()
    {
        Enemy near = Target(1.5f, 1), far = Target(4, 1);
        var tank = Drop(new(0, 1));
        Assert.Equal((992, 0), (Player.diamond, Owned(GasTank)));
        Assert.True(tank.IsDown);
        // A hit right after the drop, while IsDown still holds, must not count: all 5 hits are
        // left when the tank is ready.
        tank.GasAttack();
        Play(0.75);
        Assert.Equal((false, 5), (tank.IsDown, tank.numbAttack));
        for (int i = 0; i < 4; i++) tank.GasAttack();
        Play(0.5);
        Assert.Equal(0, Hurt(near));
        tank.GasAttack();
        // One hit more than the tank can take must not start the gas twice.
        tank.GasAttack();
        // A fifth of the squad's strength, divided by 3, for each pulse: 3000 would give 200. Ten
        // pulses follow in all, and the enemy 4 away feels none.
        double pulse = Castle.heroDPS * 0.2 / 3;
        Play(0.5);
        Assert.Equal(pulse, Hurt(near), 0.01);
        Assert.True(near._moveObj.slowDownPercent > 0);
        Play(14);
        Assert.Equal(10 * pulse, Hurt(near), 0.01);
        Assert.Equal(0, Hurt(far));
        Assert.Empty(Scene.All<GasTankControl>());
    }

    /// <summary>The tank is bought when it is pressed; who lets go too near to the wall keeps it.</summary>
    [Fact]
    public void AGasTankThatIsNotPlacedIsKept()
    {
        // The 8 gems are gone from the press on, but the tank goes into stock, and the button
        // stays ready.
        Drag(Button(GasTank), new(0, -1.1f), offset: new(-3, 3));
        Assert.Equal((992, 1, true), (Player.diamond, Owned(GasTank), Button(GasTank).canUsedSkill));
        Assert.Equal((992, 1), Saved(GasTank));
        // The second try uses the tank in stock, so the gems stay at 992, and only now does the
        // button begin to recharge.
        Drop(new(0, 0));
        Assert.Equal((992, 0, false), (Player.diamond, Owned(GasTank), Button(GasTank).canUsedSkill));
        Button(GasTank).UsedSkill();
        Do("wait 0.4", "expect lblUsed Ready again in 25 s.");
    }
}
