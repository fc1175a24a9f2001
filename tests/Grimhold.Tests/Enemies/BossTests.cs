/*
 * Plays through the routines of the bosses: summoning, shooting, burning the wall, roaring,
 * entering and channelling. Most tests send one with SendBoss, wait with Until for a visible sign
 * such as a shot, a clip or a clip event, and then measure from that moment with Play. The steps
 * of a test therefore depend on each other, and a changed wait shifts all that follows. Shots and
 * HasCloud look at the scene anew at each reading. The channel bar is also tested alone, without a
 * boss.
 */
namespace Grimhold.Tests;

public class BossTests : EnemyTest
{
    /// <summary>
    /// With a blood of 1e6 a boss outlives the hits of a test, and sums are easy to read: a hit of
    /// 4e5 leaves 600K. The damage stays at the 10 that Send gives.
    /// </summary>
    static Enemy SendBoss(int id, float x, float y, float speed = 1) => Send(id, x, y, m => { m.blood = 1e6; m.speed = speed; });

    /// <summary>
    /// Only active bullets count, so one that lies switched off in the scene is not taken for a new
    /// shot.
    /// </summary>
    static List<ThornBullet> Shots => [.. Scene.All<ThornBullet>().Where(s => s.Node.IsActive)];

    static bool HasCloud => Pool.Find("VFXPool")!.Node.Children.Any(effect => effect.Name == "BossCloud" && effect.IsOn);

    [Theory]
    [InlineData(22)]
    [InlineData(29)]
    [InlineData(39)]
    [InlineData(45)]
    public void ASummonerShootsOnceCallsTenAndOnlyWalksUntilItHasBeenAtTheWall(int id)
    {
        var boss = SendBoss(id, 0, 4, speed: 0.5f);
        // The first shot has to fall between 4.9 and 6.9 s after he was sent.
        Play(4.9);
        Assert.Empty(Shots);
        Until(() => Shots.Count > 0, 2);
        var shot = Assert.Single(Shots);
        Assert.Equal((20, 3, true), (shot.damage, shot.stun, shot.isAOE));

        Until(() => Waves.listEnemy.Count > 0, 9);
        // His place is noted when the first of the called appears, since they gather around the
        // spot where he stood then. The second that follows gives all ten time to come.
        float x = boss.Node.X, y = boss.Node.Y;
        Play(1);
        Assert.Equal([31], Waves.listEnemy.Select(e => e.enemyID).Distinct());
        Assert.Equal(10, Waves.listEnemy.Count);
        Assert.All(Waves.listEnemy, e => Assert.InRange(Vector2.Distance(e.Node.Position, new(x, y)), 0, 2.6f));
        SlayAll();
        // With the called ones dead, he must neither shoot nor call again for 15 s, as he has not
        // yet been at the wall.
        Play(15);
        Assert.Empty(Shots);
        Assert.Empty(Waves.listEnemy);

        // He is put at the wall by hand. Speed 6 is a unit a second, so at 0.5 the way from 4 to
        // -3.8 would take him over 90 s.
        boss.Node.Position = new(0, -3.8f);
        Templates.Get("Barrier2").CopyAt(new(0, 2)); // he passes it on his way back
        Until(() => !boss._moveObj.IsOn, 1);
        Play(14.5);
        Assert.Equal(-3.8f, boss.Node.Y, 0.2f);
        Play(1.7);
        Assert.Equal(8, boss.Node.Y, 0.2f);
        Assert.False(ListEnemyOnRange.IsValid(boss)); // nobody sees him
        Play(5);
        Assert.Empty(Shots);
        // At a twelfth of a unit a second, 5 s bring him from 8 down to about 7.6.
        Assert.Equal(7.6f, boss.Node.Y, 0.1f);
        Assert.False(HasCloud);
        boss.Node.Y = 6.5f;
        Until(() => HasCloud, 0.3); // it covers his head, which looks over the street's end now
        boss.Node.Y = 4;
        Until(() => ListEnemyOnRange.IsValid(boss), 1);
        // A new shot shows that his visit to the wall has started the whole round again.
        Until(() => Shots.Count > 0, 5);
    }

    [Fact]
    public void WhoIsLowOnTheStreetCallsOthersAboveTheWall()
    {
        SendBoss(22, 3, -3.5f, 0.01f);
        foreach (var enemy in Scene.All<BossDeathKing>()) enemy.Node.Y = -4.5f;
        Until(() => Waves.listEnemy.Count == 10, 18);
        // He stands at -4.5, yet the lowest of them may be at -4.1. They are not spread evenly
        // around him but kept above a lower limit.
        Assert.All(Waves.listEnemy, e => Assert.InRange(e.Node.Y, -4.1f, -1.9f));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void AGunnerCanFireASalvo(int shots)
    {
        var boss = (BossZombie3)SendBoss(24, 0, 4, speed: 0);
        Play(0.5); // what he does begins anew when he comes into view
        // Runs the salvo directly, apart from his own round. A salvo of zero must end without a
        // shot.
        boss.Run(boss.EnemyShoot(shots));
        Play(0.7);
        Assert.Equal(shots, Shots.Count);
    }

    [Theory]
    [InlineData(24)]
    [InlineData(30)]
    [InlineData(42)]
    public void AGunnerFiresAHailThrowsAndBurnsTheWall(int id)
    {
        var boss = SendBoss(id, 0, 4, speed: 0.5f);
        int fired = 0;
        boss.skeletonAnimation.ClipEvent += e => fired += e.Clip == "skill_loop" && e.Name == "release" ? 1 : 0;
        // Stops at the very first release, so that the 5 s below cover the rest of the hail and
        // the total includes this shot.
        Until(() => fired == 1, 6);
        Assert.Equal(10, Shots[0].damage);
        Play(5);
        Assert.InRange(fired, 9, 11);

        Until(() => Scene.All<GrenadeControl>().Count == 1, 4);
        double before = Lost;
        // Five blows of 10 make 50. The limit of 30 leaves room for what the wall mends meanwhile.
        Until(() => Lost > before + 30, 3); // five blows in one

        Until(() => boss.skeletonAnimation.Playing() == "show_power", 14);
        before = Lost;
        Play(2.4);
        Assert.InRange(Lost - before, 32, 40); // four more in two seconds, and the wall mends a little
        float y = boss.Node.Y;
        Until(() => boss.skeletonAnimation.Playing() == "skill_loop", 12);
        // He has reached the place from which he burns the wall, so he goes back to his hail
        // without another step.
        Assert.Equal(y, boss.Node.Y);
    }

    [Fact]
    public void AGunnerNearTheWallBurnsItAtOnce()
    {
        var boss = SendBoss(24, 0, -0.2f);
        Play(0.2);
        Assert.NotEqual("show_power", boss.skeletonAnimation.Playing());
        // At -0.2 he did not burn yet and at -0.9 he does, so the line he has to cross lies
        // between the two.
        boss.Node.Y = -0.9f;
        Until(() => boss.skeletonAnimation.Playing() == "show_power", 0.3);
        var breath = ((BossZombie3)boss).skill1!;
        Until(() => breath.IsOn, 2);
        Assert.InRange(breath.Child(0).Get<SpriteRenderer>()!.Bounds.Bottom, -6, -3); // it reaches the wall
    }

    [Fact]
    public void ARoaringBossStandsOnceForHisRoarAndWalksOn()
    {
        var boss = SendBoss(21, 0, 4, speed: 1.5f);
        int roars = 0;
        boss.skeletonAnimation.ClipEvent += e => roars += e.Name == "roar" ? 1 : 0;
        Play(0.9);
        Assert.Equal(0, roars);
        Until(() => roars == 1, 5);
        Assert.Contains("boss_roar", Sounds.Played);
        // Taken at the roar itself: he must not move at all in the next second, and must be at
        // least a unit further after 15 more.
        float y = boss.Node.Y;
        Play(1);
        Assert.Equal(y, boss.Node.Y);
        Play(15);
        Assert.Equal(1, roars);
        Assert.True(boss.Node.Y < y - 1);
    }

    [Fact]
    public void NoBlowFellsALeaderBeforeHeHasBeenSeen()
    {
        var boss = SendBoss(5, 0, 4);
        Until(() => boss._isShowOnScene, 2);
        // Three times his blood would kill at once. Instead the loss is spread over about 5 s from
        // his appearance: half is gone after 2.5 s, he still lives at 4.8 s, and he is dead at 5.2
        // s.
        boss.OnHitDamage(boss.startBlood * 3, 0, 0);
        Play(2.5);
        Assert.Equal(0.5, boss.blood / boss.startBlood, 0.05);
        Play(2.3);
        Assert.NotEqual(Enemy.EnemyStatus.Die, boss.enemyStatus);
        Play(0.4);
        Assert.Equal(Enemy.EnemyStatus.Die, boss.enemyStatus);
    }

    [Fact]
    public void ABossWhoEntersIsAnnouncedOnce()
    {
        var seen = new List<Enemy>();
        BossEntrance.Begun += seen.Add;
        var (boss, captain) = (SendBoss(24, 2, 4), SendBoss(5, -2, 4));
        Send(1);
        Play(1);
        // The ordinary enemy sent with them is missing from the list, and the two leaders stand in
        // it once each, in the order they were sent.
        Assert.Equal([boss, captain], seen);
        Assert.Contains("boss_furnace", Sounds.Played);
        Assert.Contains("boss_bell", Sounds.Played);

        Play(4.2); // now they feel a blow at once
        var bar = Scene.Single<BossBar>()!;
        boss.OnHitDamage(1e5, 0, 0);
        captain.OnHitDamage(4e5, 0, 0);
        // Both share one bar, which shows whoever was hit last. The captain has 1e6 - 4e5 = 600K
        // left, a fill of 0.6.
        Assert.Equal(("Sergeant Snore", "600K", 0.6f), (bar.lblName.Text, bar.health.lblHP.Text, bar.health.imageProgress.Fill));
        Assert.False(captain.heathObj!.Node.IsOn);
        captain.RecoverHP(20);
        // Help is given in percent of the full blood: 20 percent of 1e6 adds 200K.
        Assert.Equal("800K", bar.health.lblHP.Text);
        Slay(captain);
        // When the captain falls, the bar turns to the boss who is left, with the 900K that his
        // earlier hit left him.
        Assert.Equal((true, "Furnace Knight", "900K"), (bar.health.Node.IsOn, bar.lblName.Text, bar.health.lblHP.Text));
        Slay(boss);
        Assert.False(bar.health.Node.IsOn);
    }

    /// <summary>
    /// The times fit a bar that starts half full and gains a full length in the given seconds. Of 4
    /// s it needs 2. After 1 s it is at 75 percent, a hit of 30 leaves 45, and the missing 55 take
    /// 2.2 s more, which makes 3.2. A hit of 90 empties it at once, and 50 s would need 25, beyond
    /// the limit of 20.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 2)]
    [InlineData(4, 30, 3.2)] // a hit at 1 s costs 1.2 s
    [InlineData(4, 90, 0)]
    [InlineData(50, 0, 0)] // too slow: after 20 s it breaks
    public void AChannelFillsUnlessHitsPushItBack(float seconds, float hit, double succeeds)
    {
        var channel = Templates.Get("ChannelBar").Copy().Get<BossChannelsControl>()!;
        double begun = GameTime.Now;
        double? done = null, broken = null;
        channel.OnChannelsSucces += () => done = GameTime.Now - begun;
        channel.OnChannelsFail += () => broken = GameTime.Now - begun;
        channel.SetChannelsData(1, 100);
        channel.SetChannelsData(seconds, 100); // only the last one counts
        Assert.True(channel.progressObj.IsOn);
        Play(1);
        channel.OnHitDamage(hit);
        Play(21);
        if (succeeds > 0) Assert.Equal(succeeds, done!.Value, 0.05);
        else Assert.Equal(hit > 0 ? 1 : 20, broken!.Value, 0.15);
        // Exactly one of the two events must have come, and the bar is hidden either way.
        Assert.True((done is null) != (broken is null) && !channel.progressObj.IsOn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheKingAwakeThrowsFireWhenHeComesAndWhenHeRoarsUnlessHeIsHurt(bool isHurt)
    {
        var king = SendBoss(48, 0, 4, 0.5f);
        Until(() => king.channel!.isProgressing, 20);
        // A loss of 30 percent breaks the channel and stuns him, so neither ball nor laser may
        // follow.
        if (isHurt) king.OnHitDamage(king.startBlood * 0.3, 0, 0);
        Assert.Equal(isHurt, king.isStun);
        Play(4.2);
        var balls = Scene.All<BigFireBall>();
        Assert.Equal(isHurt ? 0 : 1, balls.Count);
        Assert.Equal(isHurt ? 0 : 1, Scene.All<BossSkillLaser>().Count);
        if (isHurt) return;
        Assert.Equal((30, 100000), (balls[0].damage, Math.Round(balls[0].blood)));
        // The second channel comes with his roar, and by its end the laser of the first has to be
        // gone.
        Until(() => king.channel!.isProgressing, 5);
        Assert.Equal("show_power", king.skeletonAnimation.Playing());
        Until(() => Scene.All<BossSkillLaser>().Count == 0, 3);
    }

    [Theory]
    [InlineData(1.5f)] // he gathers fire
    [InlineData(3)] // his eyes burn
    public void WithTheKingHisFireGoesOut(float falls)
    {
        var king = SendBoss(48, 0, 4, 0.5f);
        Until(() => king.channel!.isProgressing, 20);
        Play(falls);
        Slay(king);
        Play(0.1);
        Assert.False(king.channel!.progressObj.IsActive);
        Assert.Empty(Scene.All<BossSkillLaser>());
        // Waits once more, because fire that was already under way when he died could still appear
        // later.
        Play(1.3);
        Assert.Empty(Scene.All<BossSkillLaser>());
    }
}
