/*
 * Checks what each machine does to enemies by letting it work alone and adding up the damage that
 * they felt. `Own` unlocks a cannon and gives it round numbers, `Armed` puts a copy of its
 * template on the street and waits until it is ready, and the tests then stand enemies around it.
 * Tests that use both call `Own` first, so that the machine starts with those numbers. One hit is
 * 20 % of 1,000, so expected sums are multiples of 200. The last two tests own nothing or start a
 * whole battle instead.
 */
namespace Grimhold.Tests;

/// <summary>Tests of machines that come into a battle in which they alone fight, for a squad of 1,000 damage a second.</summary>
public class MachineTests : EnemyTest
{
    static readonly Vector2 wall = new(0, -3.86f);

    public MachineTests() => Castle.heroDPS = 1000;

    /// <summary>Gives the player a machine whose hits take 20 % of the squad's damage, once a second.</summary>
    static CannonModel Own(int id)
    {
        // Changes the cannon's own first evolution row, which the machine reads later, and hands
        // the cannon back for further changes. Without `fallBack` and `stun` a hit leaves its
        // damage and nothing else to reckon with.
        var cannon = CannonManager.GetInstance().GetCannonWithID(id)!;
        CannonManager.GetInstance().UnlockCannon(cannon);
        var row = cannon.evolutionList[0];
        row.damage = 20;
        row.atkRate = 1;
        row.fallBack = 0;
        row.stun = 0;
        return cannon;
    }

    /// <summary>
    /// Returns after 4.05 s, when the machine has finished arming, so times in the tests count from
    /// a machine that is ready. The component may sit anywhere below the copied node.
    /// </summary>
    T Armed<T>(string template, Vector2 at) where T : Component
    {
        var machine = Templates.Get(template).CopyAt(at).GetBelow<T>()!;
        Play(4.05, 20);
        return machine;
    }

    [Theory]
    [InlineData(1, 0.5f, -3.5f, 3.5f)]
    [InlineData(2, 1.2f, 3.5f, -3.2f)] // along the wall, farther aside than a barrel turns
    [InlineData(3, 0.6f, 0, -3.2f)] // right before the muzzle
    [InlineData(1, 5, 0, 2)] // faster than its clip
    public void AGunHitsAtItsRate(int id, float rate, float x, float y)
    {
        // Has to be set before `Armed`, since a running machine takes over new data on a reload.
        Own(id).evolutionList[0].atkRate = rate;
        Armed<AutoGunShot>($"Gun{id}", wall);
        var enemy = Stand(x, y);
        Until(() => Felt(enemy) > 0, 2.5);
        // The first hit has already landed, and 4.5 intervals hold four more, with half an
        // interval to spare on both sides. At a rate of 0.5 that is 9 s with hits after 2, 4, 6
        // and 8 s.
        Play(4.5 / rate);
        Assert.Equal(5 * 200, Felt(enemy));
    }

    [Fact]
    public void AGunStaysWithItsTargetUntilHeFalls()
    {
        Own(1);
        var gun = Armed<AutoGunShot>("Gun1", wall);
        // Seen from the gun, `first` is about 6.6 units away and `far` about 7.9. `near` comes
        // later at about 3.5, so a gun that chose anew by distance would leave `first`.
        var (first, far) = (Stand(-3, 2), Stand(0, 4));
        Play(1.1);
        var near = Stand(2, -1);
        Play(2);
        Assert.Same(first, gun.targetEnemy);
        Slay(first);
        Play(2);
        Assert.True(Felt(near) > 0 && Felt(far) == 0);
    }

    [Fact]
    public void AnUpgradeCountsAfterTheReload()
    {
        var cannon = Own(1);
        var gun = Armed<AutoGunShot>("Gun1", wall);
        // Level 3 is two steps above level 1: damage 20 + 2 × 5 = 30 % of 1,000 = 300, and 1 + 2 ×
        // 0.5 = 2 shots a second, which makes a `gunRate` of 0.5 s between shots.
        var step = cannon.evolutionList[0]._levelUpModel;
        step.damage = 5;
        step.atkRate = 0.5f;
        cannon.Join(new() { level = 3 });
        gun.ReloadCannonData();
        Assert.Equal((300, 0.5f), (gun.cannonControl._heroDataModel.damage, gun.gunRate));
    }

    [Theory]
    [InlineData("Gun1", 1)]
    [InlineData("ElectricTrap", 4)]
    public void NothingHurtsOnceTheBattleIsOver(string template, int id)
    {
        Own(id);
        Armed<CannonDevice>(template, new(0, -1));
        // Set after arming and before the enemy stands there, so a hit could only come from a
        // machine that goes on after the end.
        Battle.gameStatus = GameStatus.Win;
        var enemy = Stand(0, -1);
        Play(3);
        Assert.Equal(0, Felt(enemy));
    }

    [Theory]
    [InlineData(BulletType.Missile, true)]
    [InlineData(BulletType.Hitscan, false)]
    public void TheKindOfBulletDecidesWhatFlies(BulletType kind, bool hits)
    {
        var bullet = Own(1).bulletModel;
        bullet.bulletType = kind;
        // `beside` stands about 0.7 from the target, well within 2, so one burst has to reach
        // both. With a hitscan bullet the same places stay unhurt.
        bullet.rangeAoe = 2;
        Armed<TurretControl>("Gun1", wall).bulletPrefabs = Templates.Get("BulletFirework");
        var (target, beside) = (Stand(3, 2), Stand(3.5f, 2.5f));
        Play(4);
        Assert.Equal((hits, hits), (Felt(target) > 0, Felt(beside) > 0));
    }

    [Fact]
    public void FrostReachesAsFarAsTheCannonSays()
    {
        Own(3);
        Armed<TurretControl>("Gun3", wall);
        // The second stands about 0.8 from the first and is caught by the same frost; the third,
        // about 2.5 away, is not.
        Enemy[] all = [Stand(0, 1), Stand(0.8f, 1.2f), Stand(2.5f, 1.5f)];
        Until(() => Felt(all[0]) > 0, 2.5);
        Assert.Equal([(200, 30), (200, 30), (0, 0)], all.Select(e => (Felt(e), e._moveObj.slowDownPercent)));
    }

    [Fact]
    public void AFlameBurnsFiveTicksLongerThanItsTargetLives()
    {
        Own(1);
        var turret = Armed<TurretFireFlameControl>("FlameTurret", wall);
        // With the automatic gun off, the flame is lit by the direct calls of `GunShoot` below and
        // by nothing else.
        turret.Node.GetAbove<AutoGunShot>()!.IsOn = false;
        var target = Stand(0, -1);
        var inFlame = Stand(0.5f, -1.5f);
        var aside = Stand(3, -1);
        turret.GunShoot(Vector2.UnitY, target, 1);
        Play(0.2);
        turret.GunShoot(Vector2.UnitY, target, 1); // lights no second flame
        Play(0.4);
        // Three ticks in 0.6 s. A second flame from the repeated call would have added to them.
        Assert.Equal(3 * 200, Felt(target));
        Assert.True(turret is { isFire: true, gunFire.IsActive: true });
        Slay(target);
        Play(3);
        // `inFlame` has the three ticks so far, one more, and the five that follow the target's
        // death: 9 × 200 = 1,800.
        Assert.Equal(((3 + 1 + 5) * 200, 0), (Felt(inFlame), Felt(aside)));
        Assert.True(turret is { isFire: false, gunFire.IsActive: false });
    }

    [Fact]
    public void AFlameWaitsForWhoIsNearAndGoesOnWithTheNext()
    {
        Own(1);
        var turret = Armed<TurretFireFlameControl>("FlameTurret", wall);
        // Almost 7 units from the turret and thus out of the flame's reach; the two that come next
        // are about 2.4 and 3.1 away.
        Stand(0, 3);
        Play(2);
        Assert.False(turret.isFire);
        var (first, next) = (Stand(-1.5f, -2), Stand(2, -1.5f));
        Until(() => Felt(first) > 0, 1.5);
        Slay(first);
        // Looks at `isFire` in every single frame, because a flame that went out briefly between
        // two targets would not show at the end.
        for (int i = 0; i < 180; i++, Frame()) Assert.True(turret.isFire);
        Assert.True(Felt(next) > 0);
    }

    [Fact]
    public void AFlameIsNotSeenWhileItsTargetHasWithdrawn()
    {
        Own(1);
        var turret = Armed<TurretFireFlameControl>("FlameTurret", wall);
        var leader = Stand(0, -1.5f);
        Until(() => Felt(leader) > 0, 1.5);
        // The leader lives on but is out of reach, so the flame has to go out without a death to
        // end it.
        leader.Node.Y = 4;
        Play(2);
        Assert.False(turret.gunFire.IsActive);
        var next = Stand(0, -1.5f);
        Play(0.5);
        Assert.True(Felt(next) > 0 && turret.gunFire.IsActive);
    }

    [Fact]
    public void TheTrapShocksItsZoneTwiceASecond()
    {
        Own(4);
        // They stand there throughout the arming, which therefore must not hurt. The first two are
        // near the street's sides, the others above and below the zone.
        Enemy[] all = [Stand(-3.6f, 0), Stand(3.6f, -1.3f), Stand(0, 2), Stand(0, -3)];
        var trap = Armed<ElectricTrapControl>("ElectricTrap", new(0, 0.25f));
        Play(0.4);
        Assert.Equal(0, Felt(all[0]));
        Play(1.2);
        // Shocks after 0.5, 1.0 and 1.5 s make 600.
        Assert.Equal([600, 600, 0, 0], all.Select(Felt));
        trap.ReloadCannonData(); // begins anew, and does not run twice
        Play(1.1);
        // Two more shocks, 0.5 and 1.0 s after the reload, make 1,000. Had the old run gone on
        // beside the new one, there would be four.
        Assert.Equal(1000, Felt(all[0]));
    }

    [Fact]
    public void TheBarrierReturnsAPercentOfWhatTheWallLost()
    {
        Own(5);
        // The castle has to know the barrier, as the blow reaches it through `EnemyAttack`.
        var barrier = Castle._strikeBarrierControl = Templates.Get("StrikeBarrier").CopyAt(new(1, -4.4f)).Get<StrikeBarrierControl>()!;
        Castle.castleArmor = 200; // halves each blow
        var enemy = Stand(-3, 3);
        Castle.EnemyAttack(100, 0, enemy);
        Assert.Equal(50, Felt(enemy)); // all of it, until it is armed
        Play(0.1);
        // The figure jumps to the attacker's side at x = -3 and is back at its own x = 1 later.
        Assert.Equal(-3, barrier.figure.Node.WorldPosition.X, 0.01f);
        Play(4, 20);
        Assert.Equal(1, barrier.figure.Node.WorldPosition.X, 0.01f);
        Castle.EnemyAttack(100, 0, enemy);
        // The wall lost 50 of the 100, and 20 % of that is 10.
        Assert.Equal(50 + 10, Felt(enemy));

        // The wall loses 500 and returns 100, far more than the one point of blood, so the enemy
        // dies of his own blow.
        var weak = Send(1, 0, Castle.Node.WorldPosition.Y + 1, m => { m.blood = 1; m.damage = 1000; }); // strikes as soon as it is there
        Assert.Equal((Enemy.EnemyStatus.Die, "die"), (weak.enemyStatus, weak.skeletonAnimation.Playing()));
    }

    [Fact]
    public void WhatThePlayerDoesNotOwnIsNeitherSeenNorFelt()
    {
        Assert.DoesNotContain(Scene.Find("machines")!.Children, machine => machine.IsActive);
        var enemy = Stand(0, 0);
        Castle.EnemyAttack(100, 0, enemy);
        Play(6, 20);
        Assert.Equal(0, Felt(enemy));
    }

    [Fact]
    public void MachinesCountAllFourHeroes()
    {
        Fight("4 1 1:30 2:30 4:30 5:30 cannon2:11");
        // Both conditions must hold in the same moment: the squad has to be complete before 4.5 s,
        // and the turret must already count it.
        Until(() => Battle.timePlay is > 4.1f and < 4.5f && Castle.listMainHero.Count == 4, 10);
        var turret = Assert.Single(Scene.All<TurretControl>());
        double squad = Castle.listMainHero.Select(slot => slot._mainHeroController!._heroData)
            .Sum(hero => hero.GetHeroDamage() * hero.GetHeroAtkRate());
        Assert.Equal(11, turret._cannonModel!.level);
        // The expected damage comes from the four heroes themselves, not from the 1,000 that the
        // constructor set.
        Assert.Equal(squad * turret._cannonModel.GetDamage() / 100, turret._heroDataModel.damage, 1e-3);
    }
}
