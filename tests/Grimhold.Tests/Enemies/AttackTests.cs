/*
 * Sends enemies down the street against the castle or against obstacles, and checks when their
 * blows land, what stops them and what sets them walking again. A test places its obstacles with
 * Put, or from a pool or template, and sends enemies with Send. It then moves the game on with
 * Play and Until and reads positions, status and recorded blows. Dummy stands in for a target and
 * keeps the game time of each blow. Castle, Battle, Waves and Scene are shared static state, which
 * the base constructor prepares, so the obstacles have to be placed after it has run.
 */
namespace Grimhold.Tests;

public class AttackTests : EnemyTest
{
    /// <summary>Something to strike at, which notes when it was struck.</summary>
    sealed class Dummy : Component, IEnemyTarget
    {
        public readonly List<double> Blows = [];
        /// <summary>
        /// Counts blows, not damage: each blow takes one, whatever its strength. The default lets a
        /// dummy stand through a whole test, and a test that wants it to fall sets a small number.
        /// </summary>
        public int Left = int.MaxValue;
        public bool HitsBack;

        public bool IsDown => Left <= 0;

        public void TakeBlow(Enemy by, double damage)
        {
            Blows.Add(GameTime.Now);
            Left--;
            // The striker is slain inside the call that delivers his own blow, so the enemy's code
            // goes on after its owner has died.
            if (HitsBack) Slay(by);
        }
    }

    static Dummy Put(string tag, float x, float y)
    {
        // The node gets its body, collider and dummy before it joins the scene, so it is complete
        // from its first frame there.
        var node = new Node { Tag = tag, Layer = Layer.Obstacle, Position = new(x, y) };
        node.Add<Body>();
        node.Add(new BoxCollider { Size = new(1, 0.5f) });
        var dummy = node.Add<Dummy>();
        Scene.Add(node);
        return dummy;
    }

    [Theory]
    [InlineData(2)]
    [InlineData(0.5)]
    public void TheCastleFeelsTheFirstBlowAtOnceAndTheOthersWhenTheArmComesDown(float rate)
    {
        var enemy = Send(1, 3, -3.6f, m => m.atkRate = rate);
        var (blows, hits) = (new List<double>(), new List<double>());
        enemy.skeletonAnimation.ClipEvent += e => { if (e.Name == "hit") hits.Add(GameTime.Now); };
        Castle.curBlood = Castle.blood * 0.5;
        double touched = 0, before = Castle.curBlood;
        Until(() =>
        {
            if (touched == 0 && !enemy._moveObj.IsOn) touched = GameTime.Now;
            // A blow takes 10. A drop of more than 5 within one frame is therefore a blow, even if
            // the wall mends a little in the same frame.
            if (Castle.curBlood < before - 5) blows.Add(GameTime.Now);
            before = Castle.curBlood;
            return blows.Count == 4;
        }, 12);
        Assert.Equal(touched, blows[0], 0.03);
        // The gap is the inverse of the rate: 0.5 s at rate 2, and 2 s at rate 0.5. Four blows
        // then span 6 s, well inside the limit of 12 s.
        Assert.All(blows.Zip(blows.Skip(1)), pair => Assert.Equal(1 / rate, pair.Second - pair.First, 0.03));
        // The first blow is skipped because it comes on contact, without a "hit" event. The first
        // event belongs to the second blow, and so on.
        Assert.All(blows.Skip(1).Zip(hits), pair => Assert.Equal(pair.First, pair.Second, 0.04));
    }

    [Fact]
    public void AnythingElseFeelsTheFirstBlowAPeriodLaterAndWhenItIsDownTheEnemyWalksOn()
    {
        var dummy = Put(Tag.Barrier, 0, 0);
        dummy.Left = 3;
        var enemy = Send(1, 0, 0.8f, m => m.atkRate = 2);
        Until(() => !enemy._moveObj.IsOn, 3);
        double touched = GameTime.Now;
        Until(() => dummy.IsDown, 3);
        // Times count from the moment the enemy stopped. The first blow comes one full gap later,
        // not at once as at the castle.
        Assert.Equal([0.6, 1.2, 1.8], dummy.Blows.Select(t => Math.Round(t - touched, 1)));
        Play(2);
        // Two more seconds would have room for three blows, so a count still at 3 shows that a
        // fallen target is no longer struck.
        Assert.Equal((3, Enemy.EnemyStatus.Moving), (dummy.Blows.Count, enemy.enemyStatus));
        Assert.True(enemy.Node.Y < 0);
    }

    [Fact]
    public void ItStrikesAllThatStopItAndWaitsForTheLast()
    {
        // Each dummy is 1 wide, so the two meet at x = 0, where the enemy comes down and touches
        // both.
        var (weak, strong) = (Put(Tag.Barrier, -0.5f, 0), Put(Tag.ClownClone, 0.5f, 0));
        weak.Left = 1;
        strong.Left = 3;
        var enemy = Send(1, 0, 0.8f, m => m.atkRate = 2);
        Until(() => weak.IsDown, 4);
        float y = enemy.Node.Y;
        // The weak one falls at the first blow, and the strong one needs two more. The enemy must
        // still stand during these 0.4 s, although one of its targets is gone.
        Play(0.4);
        Assert.Equal(y, enemy.Node.Y);
        Until(() => strong.IsDown, 4);
        Play(0.5);
        Assert.True(enemy.Node.Y < y);
    }

    [Fact]
    public void WhatVanishesOrMovesOutOfReachIsLeftAloneButNotByBosses()
    {
        var gone = Put(Tag.Barrier, -3, 0);
        var moved = Put(Tag.BombGas, 0, 0);
        var kept = Put(Tag.BombGas, 3, 0);
        var first = Send(1, -3, 0.8f);
        var second = Send(1, 0, 0.8f);
        var boss = Send(15, 3, 0.8f);
        // All three must have been struck first, so that each enemy is busy with its own target
        // when the targets are taken away.
        Until(() => moved.Blows.Count > 0 && gone.Blows.Count > 0 && kept.Blows.Count > 0, 8);
        gone.Node.Destroy();
        // Both dummies go 2.5 down the street, out of reach. The ordinary enemy gives up and walks
        // on, while the boss, with the same kind of target, stays in his attack.
        moved.Node.Y = kept.Node.Y = -2.5f;
        Play(2.5);
        Assert.True(first.Node.Y < 0 && second.Node.Y < 0);
        Assert.Equal(Enemy.EnemyStatus.Attack, boss.enemyStatus);
    }

    [Fact]
    public void WhoDiesOfHisOwnBlowStaysDead()
    {
        var dummy = Put(Tag.Barrier, 0, 0);
        dummy.Left = 1;
        dummy.HitsBack = true;
        var enemy = Send(1, 0, 0.8f);
        Until(() => dummy.IsDown, 4);
        float y = enemy.Node.Y;
        Play(1);
        // A fallen target normally sends the enemy walking again. Here that must not overwrite the
        // status Die or move the body.
        Assert.Equal((Enemy.EnemyStatus.Die, y), (enemy.enemyStatus, enemy.Node.Y));
    }

    [Fact]
    public void ABarrelAtTheStreetsEndIsStruckByThoseWhoRiseBehindIt()
    {
        var barrel = Pool.Find("IngameItems")!.Take(Templates.Get<GasTankControl>("GasTank"), Vector2.Zero);
        barrel.DropGasTank(new(0, 3.75f), 5);
        Send(1, 0, 6.5f);
        // The wait is itself the check, as no assertion follows: a blow has to lower the count of
        // 5 within 8 s.
        Until(() => barrel.numbAttack < 5, 8);
    }

    [Fact]
    public void WhatStandsBehindATallEnemyDoesNotHoldIt()
    {
        var enemy = Send(14, 0, 1);
        Play(0.5);
        // Enemies walk towards smaller y, so a barrier 2.2 above the node is behind it. It is put
        // there only once the enemy is on its way.
        Put(Tag.Barrier, 0, enemy.Node.Y + 2.2f);
        Play(4);
        Assert.Equal(Enemy.EnemyStatus.Moving, enemy.enemyStatus);
        Assert.InRange(enemy.Node.Y, -3, 0);
    }

    /// <summary>The pool gives the same box again, which must not count as the broken one.</summary>
    [Fact]
    public void WhoseBoxBreaksLeavesTheNextOneAlone()
    {
        var pool = Pool.Find("IngameItems")!;
        var template = Templates.Get<ClownBoxControl>("ClownBox");
        var box = pool.Take(template, Vector2.Zero);
        var enemy = Send(1, 0, 0.8f);
        // A whole box has 9, so anything less shows that this enemy has taken the box as its
        // target before it breaks.
        Until(() => box.numbAttack < 9, 4);
        while (!box.IsDown) box.EnemyAttack();
        // The new box stands at x = 3, out of the enemy's way. It could lose from its 9 only if
        // the enemy still held on to the reused object.
        var next = pool.Take(template, new(3, 0));
        Play(4);
        Assert.Equal((9, Enemy.EnemyStatus.Moving), (next.numbAttack, enemy.enemyStatus));
    }

    /// <summary>Nine blows of a leader, or a doll's whole life, take so long that he would never reach the wall among his people.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALeaderBreaksABoxOrADollWithOneBlowAndWalksOn(bool isDoll)
    {
        var box = Pool.Find("IngameItems")!.Take(Templates.Get<ClownBoxControl>("ClownBox"), Vector2.Zero);
        if (isDoll) box.SpawnClown(Game.GetMainHeroWithId(9)!);
        var leader = Send(5, 0, 0.8f, m => (m.atkRate, m.blood) = (0.5f, Strong));
        Until(() => leader.enemyStatus == Enemy.EnemyStatus.Attack, 4);
        // At a rate of 0.5 a blow comes every 2 s, so 2.3 s leave time for one. Nine would need 18
        // s.
        Play(2.3);
        Assert.Equal((true, false), (box.IsDown, leader.enemyStatus == Enemy.EnemyStatus.Attack));
    }

    [Fact]
    public void WhoseFenceIsDestroyedWalksOn()
    {
        var fence = Templates.Get("Barrier2").CopyAt(new(0, 0)).Get<BarrierControl>()!;
        var enemy = Send(1, 0, 0.8f);
        // Waits until the fence has its blood, so that the huge blow below really destroys it.
        Until(() => fence.blood > 0, 4);
        fence.EnemyAttack(1e9);
        Play(3);
        Assert.Equal(Enemy.EnemyStatus.Moving, enemy.enemyStatus);
    }

    [Fact]
    public void InTheCampaignHeroesOnTheStreetStopNobody()
    {
        var hero = Put(Tag.Heroes, 0, 0);
        var enemy = Send(1, 0, 0.8f);
        Play(3);
        Assert.Empty(hero.Blows);
        Assert.True(enemy.Node.Y < 0);

        // The same hero is still in place. Only the play type changes, and the next enemy now
        // stops and strikes him.
        Game.gamePlayType = GamePlayType.EndLess;
        Send(1, 0, 0.8f);
        Play(4);
        Assert.NotEmpty(hero.Blows);
    }

    [Fact]
    public void NobodyStrikesWhileTheBattleIsHeld()
    {
        Send(1, 3, -3.7f);
        Until(() => Lost > 0, 2);
        Battle.gameStatus = GameStatus.GameOver;
        Play(1.5); // a swing that has begun ends
        double lost = Lost;
        Play(5);
        // Not an exact comparison, because the wall may mend while nobody strikes, which makes the
        // loss smaller.
        Assert.True(Lost <= lost);
        Battle.gameStatus = GameStatus.Play;
        Play(3);
        Assert.True(Lost > lost);
    }

    [Fact]
    public void WhenTheWallHasFallenAllStand()
    {
        // One is still walking, one is at the wall and one is a summoner, so standing still is
        // checked from three different states.
        Enemy[] all = [Send(1, -3, 2), Send(1, 3, -3.7f), Send(22, 0, 4)];
        Play(4);
        foreach (var enemy in all) enemy.IsOn = enemy._moveObj.IsOn = false; // as the waves do
        float y = all[0].Node.Y;
        double lost = Lost;
        Play(12);
        Assert.Equal(y, all[0].Node.Y);
        Assert.True(Lost <= lost);
        Assert.All(all, enemy => Assert.Equal("idle", enemy.skeletonAnimation.Playing()));
    }

    [Fact]
    public void WhoIsCalledBesideTheCastleStrikesItAtOnce()
    {
        var enemy = Send(1, 0, -3.3f);
        // No frame has passed since Send, so the contact, the change of status and the first blow
        // all happen while the enemy is being set up.
        Assert.Equal((Enemy.EnemyStatus.Attack, true), (enemy.enemyStatus, Lost > 0));
        Assert.False(enemy._moveObj.IsOn);
    }

    [Fact]
    public void FeetKeepUpWithTheWay()
    {
        var enemy = Send(1, 3, 3);
        Play(0.2);
        int steps = 0;
        enemy.skeletonAnimation.ClipEvent += e => steps += e.Name == "step" ? 1 : 0;
        // Starts the count anew for each window, so the steps of the usual pace do not mix with
        // those of the slowed one.
        double StepsIn(double seconds)
        {
            steps = 0;
            Play(seconds);
            return steps / seconds;
        }
        double usual = StepsIn(4);
        Assert.Equal(enemy._moveObj.Pace * Camera.UnitPixels / 36 * 2 / 0.9, usual, 0.5);
        // The slowdown lasts 9 s, longer than the 4 s that are measured, so the whole window runs
        // at half pace.
        enemy._moveObj.SlowDown(50, 9);
        Assert.Equal(usual / 2, StepsIn(4), 0.5);
    }
}
