/*
 * Tests the passing states of an enemy: stun, slowness, push, panic, the tint of a hit and whether
 * it can be hit at all. The checks are timed just before and just after a state should end, so the
 * play times in a test add up and cannot be changed one by one. Objects go back to the pool and
 * are sent again to show that no state outlives a life.
 */
namespace Grimhold.Tests;

public class StateTests : EnemyTest
{
    /// <summary>
    /// percentEffect is not set, so whatever goes by chance fails with this hit.
    /// </summary>
    static readonly HeroDataModel stunning = new() { damage = 1, stun = 1, slow = 50, timeSlow = 3 };

    [Fact]
    public void AStunHoldsForItsTimeAndANewOneBeginsAnew()
    {
        var enemy = Send(1);
        enemy.EnemyStun(1);
        Play(0.7);
        float y = enemy.Node.Y;
        // The first stun would end at 1.0 s, this one runs from 0.7 to 1.7. The checks at 1.6 and
        // 1.9 s lie on either side of that.
        enemy.EnemyStun(1);
        Play(0.9);
        Assert.True(enemy.isStun && enemy.stunObj!.IsOn);
        Assert.Equal(y, enemy.Node.Y);
        Play(0.3);
        Assert.False(enemy.isStun || enemy.stunObj!.IsOn);
        Assert.True(enemy.Node.Y < y);
    }

    [Fact]
    public void OnlyAStunOfItsOwnKindHoldsABoss()
    {
        var boss = Send(22, change: m => m.blood = 1e6);
        boss.EnemyStun(5);
        Assert.False(boss.isStun);
        boss.BossStun(1);
        Assert.True(boss.isStun);
        Play(1.2);
        Assert.False(boss.isStun);
    }

    [Fact]
    public void ALifeBeginsWithoutTheStatesOfTheLast()
    {
        var enemy = Send(1);
        Frame(); Frame();
        // Puts on as many states as possible, each longer than the rest of this life, so that only
        // the reset can remove them.
        enemy.AttachByHero(new() { damage = 50, stun = 5, slow = 80, timeSlow = 9, fallBack = 50 }, false);
        enemy.ShowFire(9);
        Slay(enemy);
        Waves.enemyPool.Return(enemy);

        Assert.Same(enemy, Send(1, 1, 3));
        Play(0.5);
        Assert.False(enemy.isStun);
        Assert.Equal(Color.White, enemy.skeletonAnimation.Tint);
        Assert.All(new[] { enemy.stunObj, enemy.iceEffect, enemy.fireEffect, enemy.heathObj!.Node }, part => Assert.False(part!.IsOn));
        Assert.True(enemy._shadow!.IsOn && enemy._collider.IsOn);
        // Half a second at 3.2 / 6 units a second is a way of 0.27. Slowness or a push left over
        // from the last life would miss this.
        Assert.Equal(3 - 0.5 * 3.2 / 6, enemy.Node.Y, 0.02);
        enemy.OnHitDamage(1, 0, 0);
        Assert.Equal(GameAssetDataManager.instance.colorSettings.EnemyHitColor, enemy.skeletonAnimation.Tint);
        Play(0.1);
        Assert.Equal(Color.White, enemy.skeletonAnimation.Tint);
    }

    [Fact]
    public void WhoIsStunnedAtTheWallOrBeforeASkillGoesOnAfterwards()
    {
        var thrower = Send(11, 3, 2);
        thrower.EnemyStun(1);
        // The skill is set during the stun. It must wait at 0.5 s, be in use at 1.5 s and be over
        // at 3.7 s.
        thrower.SetSkill("skill");
        Play(0.5);
        Assert.Equal("move", thrower.skeletonAnimation.Playing());
        Play(1);
        Assert.Equal(Enemy.EnemyStatus.UsedSkill, thrower.enemyStatus);
        Play(2.2);
        Assert.Equal(Enemy.EnemyStatus.Moving, thrower.enemyStatus);

        var striker = Send(1, -3, -3.9f);
        Until(() => Lost > 0, 1);
        double lost = Lost;
        striker.EnemyStun(4);
        // Still within the 4 s of the stun; the two seconds after it must bring a new strike.
        Play(3.9);
        Assert.True(Lost <= lost);
        Play(2);
        Assert.True(Lost > lost);
    }

    [Fact]
    public void AHitThrowsBackButNotBossesNorWhoIsHeavyNorOffTheStreet()
    {
        var pushing = new HeroDataModel { damage = 1, fallBack = 50 };
        var light = Send(1, -3);
        var heavy = Send(12, -1);
        var boss = Send(21, 2);
        var far = Send(1, 0, 7.2f);
        foreach (var e in new[] { light, heavy, boss, far }) e.AttachByHero(pushing, false);
        Play(0.1);
        // A fallBack of 50 is half a unit, and the push is done within 0.1 s.
        Assert.Equal(0.5, light.Node.Y, 0.02);
        Assert.All(new[] { heavy, boss }, e => Assert.True(e.Node.Y < 0));
        // This one started beyond the street's end, where a push does nothing, and so has only
        // walked on.
        Assert.True(far.Node.Y < 7.2f);
        Play(0.3);
        Assert.True(light.Node.Y < 0.5, "it walks on");
    }

    [Fact]
    public void ABulletSlowsWithoutFailAnAreaByChanceAndBossesLess()
    {
        var hit = Send(21, -4);
        var burst = Send(21, -1);
        var struck = Send(21, 2);
        var effect = Send(21, 4);
        hit.AttachByHero(stunning, false);
        var sure = new HeroDataModel { damage = 1, stun = 1, slow = 50, timeSlow = 3, percentEffect = 100 };
        burst.AttachByHero(sure, false, false);
        struck.AttachByHero(sure, 100f);
        effect.AttachByEffect(sure);
        // On a boss the bullet and the hit with 100f slow in full, the area not at all even at a
        // chance of 100, and the effect by a tenth, 5 instead of 50.
        Assert.Equal([50, 0, 50, 5], new[] { hit, burst, struck, effect }.Select(e => e._moveObj.slowDownPercent));
        Assert.All(new[] { hit, burst, struck, effect }, e => Assert.False(e.isStun));

        var plain = Send(1);
        plain.AttachByHero(stunning, false, false);
        Assert.Equal(0, plain._moveObj.slowDownPercent); // its chance is 0
        plain.AttachByHero(sure, false, false);
        Assert.Equal((50, true), (plain._moveObj.slowDownPercent, plain.isStun));
    }

    [Fact]
    public void WhoIsPushedStaysAsSlowAsLongAsBefore()
    {
        var enemy = Send(1, change: m => m.blood = 1000);
        Frame(); Frame();
        for (int i = 0; i < 3; i++)
        {
            // Only the first hit slows, for 3 s; the later ones only push. The slowness must still
            // be 60 after 2.7 s and gone after 3.2 s, so a push neither ends nor lengthens it.
            enemy.AttachByHero(new() { damage = 1, slow = i == 0 ? 60 : 0, timeSlow = 3, fallBack = 30 }, false);
            Play(0.9);
            Assert.Equal(60, enemy._moveObj.slowDownPercent);
        }
        Play(0.5);
        Assert.Equal(0, enemy._moveObj.slowDownPercent);
    }

    [Fact]
    public void TheFirstWoundMakesSomeRun()
    {
        // Who runs is a matter of chance, and the seed makes it the same at each run.
        Rand.Seed(4);
        var crowd = Enumerable.Range(0, 40).Select(i => Send(1, i * 0.2f - 4, 4)).ToList();
        foreach (var enemy in crowd) enemy.AttachByHero(Hit(1), false);
        Frame();
        // Between a fifth and three fifths of the 40 may run.
        Assert.InRange(crowd.Count(Runs), 8, 24);
        Play(0.85);
        var runner = crowd.First(Runs);
        Assert.Equal(3, runner._moveObj.HighSpeed / runner._moveObj.moveSpeed, 0.01f);
        // About two seconds after the wound, when the run must be over for all.
        Play(1.1);
        Assert.DoesNotContain(crowd, e => Runs(e));

        static bool Runs(Enemy e) => e._moveObj.UseHighSpeed;
    }

    [Fact]
    public void NobodyIsHitBeforeHeHasLeftTheStreetsEnd()
    {
        var enemy = Send(1, 0, 6.6f);
        Play(0.2);
        Assert.False(enemy._collider.IsOn);
        Until(() => enemy._collider.IsOn, 5);
        // The collider comes on only around y 4, though the enemy was sent at 6.6.
        Assert.InRange(enemy.Node.Y, 3.8f, 4);
        // He is hit where he is seen.
        Assert.Equal(enemy.skeletonAnimation.Bounds.Centre.Y, enemy._collider.Centre.Y, 0.5f);
    }
}
