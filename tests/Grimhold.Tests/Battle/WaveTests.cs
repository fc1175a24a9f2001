/*
 * Plays whole battles to check how waves come, when a stage is won or lost, how leaders and their
 * guards behave, and what enemies are worth. Fight starts a stage, Until and Play let frames pass,
 * and Slay or SlayAll stand in for the heroes, so that the tests decide when the field is empty.
 * Many make the castle immortal or switch AutoAttack off to keep the result from depending on the
 * fighting. The last tests check the growth of enemies and the memory used.
 */
namespace Grimhold.Tests;

public class WaveTests : BattleTest
{
    /// <summary>
    /// The stages stand for their kinds: common ones, one with a boss at the end, the last, a nightmare, and the battles before the first
    /// stage.
    /// </summary>
    [Theory]
    [InlineData("1 1")]
    [InlineData("3 10")]
    [InlineData("17 5 nightmare")]
    [InlineData("33 10")]
    [InlineData("0 1")]
    [InlineData("0 2")]
    public void AStageSendsAllItsWavesAndIsWon(string stage)
    {
        Fight(stage);
        var layout = Waves.currentLevel!;
        int spawned = 0, kills = 0;
        var coming = Waves.listEnemy.Count;
        Waves.OnEnemyKill += (_, _) => kills++;
        Castle._imortalMode = true;
        Until(() =>
        {
            // The number that came is the highest sum of fallen and living. Taking the maximum
            // keeps it right when the list is emptied.
            spawned = Math.Max(spawned, kills + Waves.listEnemy.Count);
            // Slaying in batches lets waves overlap without the crowd growing for ever.
            if (Waves.listEnemy.Count > coming + 10 || GameTime.Frame % 200 == 0) SlayAll();
            return Battle.gameStatus == GameStatus.Win;
        }, 600);
        Assert.Equal(layout.listWaveLevel.Count, Waves.curWave);
        Assert.Equal(layout.GetLeveEnemyAmount(), spawned);
        Assert.Equal(spawned, Waves.numbEnemyKill);
        // Blood is added and taken away in floating point, so a millionth of the total and 1 more
        // are allowed.
        Assert.Equal(0, Waves.curWaveBlood, layout.totalBlood * 1e-6 + 1);
    }

    [Theory]
    [InlineData("1 1 nightmare", true)]
    [InlineData("0 2 nightmare", false)] // a hero on trial, while the campaign is fought by night
    public void NightmaresAreOfTheCampaign(string stage, bool isNightmare)
    {
        Fight(stage);
        Assert.Equal(isNightmare, Hud!.skullObj!.IsOn);
    }

    [Fact]
    public void AnEmptyFieldBringsTheNextWaveAtOnce()
    {
        Fight("1 4");
        Until(() => Waves.listEnemy.Count > 0, 3);
        Play(1);
        SlayAll();
        Assert.Equal(2, Waves.curWave);
        // Waves count from 1 and the list from 0, so index 1 is the second wave.
        Assert.Equal(Waves.currentLevel!.listWaveLevel[1].listEnemy.Count, Waves.listEnemy.Count);
    }

    /// <summary>If he came by the clock, those who wait at the street's end would outlive him.</summary>
    [Fact]
    public void ALeaderComesWhenFewAreLeftOfTheOthersAndEndsTheStageWithHisFall()
    {
        Fight("4 5");
        Castle._imortalMode = true;
        Prefs.SetInt("AutoAttack", 0);
        int waves = Waves.currentLevel!.listWaveLevel.Count;
        Until(() => Waves.curWave == waves - 1, 120);
        // Longer than the delay between waves: with the others alive, the clock alone must not
        // bring the leader.
        Play(Waves.currentLevel.levelWaveDelay + 5);
        Assert.Equal(waves - 1, Waves.curWave);
        // Twelve stay alive, which is few enough for him to come.
        foreach (var enemy in Waves.listEnemy[12..]) Slay(enemy);
        Play(1);
        Assert.Equal(waves, Waves.curWave);
        var leader = Waves.listEnemy.Single(enemy => enemy.IsBoss);

        // His people fall with him, for whoever felled him.
        List<int> kills = [], expected = [.. Waves.listEnemy.Select(_ => 3)];
        // The kills must name hero 3 once for each enemy on the field, the leader included, though
        // he alone was struck.
        Waves.OnEnemyKill += (heroID, _) => kills.Add(heroID);
        leader.EnemyDie(3);
        Assert.True(Waves.listEnemy.TrueForAll(enemy => enemy.isStun));
        Until(() => Battle.gameStatus == GameStatus.Win, 8);
        Assert.Equal(expected, kills);
    }

    /// <summary>His guard comes after him once more, a few at a time. They pay next to nothing, or stalling would pay.</summary>
    [Fact]
    public void ALeaderIsNotLeftAlone()
    {
        Fight("4 5");
        Castle._imortalMode = true;
        Prefs.SetInt("AutoAttack", 0);
        // The guard is the last wave without its leader.
        int waves = Waves.currentLevel!.listWaveLevel.Count, guard = Waves.currentLevel.listWaveLevel[^1].listEnemy.Count - 1, came = 0;
        Until(() =>
        {
            // Slaying stops once the last wave has begun, or the leader would fall too.
            if (Waves.curWave < waves && GameTime.Frame % 60 == 0) SlayAll();
            return Waves.checkEndGame;
        }, 200);
        Play(1);
        SlayOthers();
        // Taken while he stands alone, so what is added later belongs to the guard.
        double ownCoins = Waves.CoinsToCome;
        while (came < guard)
        {
            Play(2);
            int others = Waves.listEnemy.Count - 1;
            Assert.InRange(others, 1, 5);
            // Each of them is worth a single coin.
            Assert.Equal(ownCoins + others, Waves.CoinsToCome);
            came += others;
            SlayOthers();
        }
        // Ten more seconds bring nobody: the guard returns once in full, and then it is over.
        Play(10);
        Assert.Equal((guard, 1), (came, Waves.listEnemy.Count));

        void SlayOthers()
        {
            foreach (var enemy in Waves.listEnemy.FindAll(one => !one.IsBoss)) Slay(enemy);
        }
    }

    [Fact]
    public void TheKingOfTheOpeningBattleComesAloneToAStreetThatHasBeenClearForTwoSeconds()
    {
        Fight("0 1");
        Castle._imortalMode = true;
        Until(() =>
        {
            // Ends with the fourth wave, so that the king's wave is not cleared by the loop.
            if (Waves.curWave < 5 && GameTime.Frame % 100 == 0) SlayAll();
            return Waves.curWave == 5;
        }, 60);
        Prefs.SetInt("AutoAttack", 0);
        Play(15); // however late it is
        Assert.Equal(5, Waves.curWave);
        SlayAll();
        // 1.9 seconds are just too few, and 0.3 more pass the two that are needed.
        Play(1.9);
        Assert.Empty(Waves.listEnemy);
        Play(0.3);
        var king = Assert.Single(Waves.listEnemy);
        Assert.Equal((true, true), (king.IsBoss, king.Node.Scale.X > 1));
    }

    [Fact]
    public void WhatAnotherEnemyHasMadeFightsAsItsKin()
    {
        Fight("1 4");
        var brood = Waves.enemyPool.Take(EnemyDataByID.GetGameObjectByID(1), new(0, 2)).Get<Enemy>()!;
        // The body is of kind 1, but the parent's number 6 decides whose data it fights with, and
        // its health is the 77 given here.
        Waves.AddEnemy(brood, parentID: 6, hp: 77);
        Assert.Equal((brood, 6, 77), (Waves.listEnemy[^1], brood.curEnemy.charID, brood.blood));
        Slay(brood);
        Assert.Equal(1, Waves.numbEnemyKill);
    }

    [Fact]
    public void NobodyComesWhileTheBattleIsHeld()
    {
        Fight("1 4");
        Until(() => Waves.curWave == 1, 3);
        double blood = Waves.totalWaveBlood;
        Battle.gameStatus = GameStatus.Idle; // a tutorial explains
        // Longer than the delay between waves, so a clock that still ran would have brought the
        // second one.
        Play(Waves.currentLevel!.levelWaveDelay + 1);
        Assert.Equal(1, Waves.curWave);
        Assert.Equal(blood, Waves.totalWaveBlood);
        Battle.gameStatus = GameStatus.Play;
        Play(Waves.currentLevel.levelWaveDelay + 1);
        Assert.Equal(2, Waves.curWave);
    }

    /// <summary>A wall that falls while the last blow still sounds is no win.</summary>
    [Fact]
    public void AFallDuringTheLastSlowMotionIsALoss()
    {
        Fight("1 1");
        Until(() =>
        {
            if (Waves.listEnemy.Count > 0 && GameTime.Frame % 60 == 0) SlayAll();
            return Battle._isSlowMotion;
        }, 100);
        // Strikes between the last kill and the win, with more damage than the wall can bear.
        Castle.EnemyAttack(1e9, 0, null);
        Play(3);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
        double paid = Player.money;
        // After a restart the money is what it was and no stage counts as won.
        Assert.Equal((paid, 0), AfterRestart(() => (Player.money, Player.stageID)));
    }

    [Fact]
    public void AfterTheFallNobodyComesAndNobodyMoves()
    {
        Fight("1 4");
        Until(() => Waves.listEnemy.Count > 0, 3);
        Play(1);
        var (before, after) = (Waves.listEnemy[0], Waves.listEnemy[1]);
        // One enemy is hit before the fall and one after it, because the flash has to end in both
        // cases.
        before.OnHitDamage(0, 0, 0);
        Castle.EnemyAttack(1e9, 0, null);
        after.OnHitDamage(0, 0, 0);
        var places = Waves.listEnemy.ConvertAll(e => e.Node.WorldPosition);
        Play(2);
        Assert.Equal(places, Waves.listEnemy.ConvertAll(e => e.Node.WorldPosition));
        Assert.Equal((Color.White, Color.White), (before.skeletonAnimation.Tint, after.skeletonAnimation.Tint)); // no flash stays
        // An empty field would bring the next wave in a running battle; here a minute passes
        // without one.
        SlayAll();
        Play(60);
        Assert.Equal(1, Waves.curWave);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
    }

    /// <summary>Shots that are in the air land, but hurt nobody; and no other follows, not even from a skill that has begun.</summary>
    [Fact]
    public void NobodyFightsOnFromAFallenWall()
    {
        Fight("9 5 5:40:3 1:40:3 3:40:3:2:1 8:40:3 ally1:30 ally7:30 cannon1:30 cannon2:30");
        Until(() => Waves.listEnemy.Count(enemy => enemy.blood < enemy.startBlood) > 3, 60);
        var reaper = Castle.HeroOf(5)!;
        // The skill must have begun before the fall, or its later shots would not be put to the
        // test.
        Assert.True(reaper.AutoUsedSkill(reaper.CurHero!.skillList[0], null));
        Fall();
        // A pooled node can return as another shot, so its Life is kept with it; a reused node
        // then counts as new and breaks the subset.
        var inTheAir = Shots();
        double health = Waves.listEnemy.Sum(enemy => enemy.blood);
        for (double until = GameTime.Now + 1.5; GameTime.Now < until; Frame()) Assert.Subset(inTheAir, Shots());
        Assert.Equal(health, Waves.listEnemy.Sum(enemy => enemy.blood));
        Assert.False(reaper.CanCast);

        static HashSet<(Node, int)> Shots() =>
            [.. Scene.All<BulletPlayerNormal>().Where(shot => shot.Node.IsActive).Select(shot => (shot.Node, shot.Node.Life))];
    }

    /// <summary>Unknown enemies are left out; a wave of nobody else does not hold up the stage.</summary>
    [Fact]
    public void AWaveOfUnknownEnemiesIsSkipped()
    {
        var layout = MapManager.GetInstance().GetLevel(Game._listLevelSave.GetLevel(1, 1))!;
        // Changes the loaded layout before the fight, which works because the battle uses the same
        // one. The unknown enemies fill the last wave, so the win has to come without them.
        foreach (var entry in layout.listWaveLevel[^1].listEnemy) entry.enemyID = 999;
        Fight("1 1");
        Until(() =>
        {
            if (Waves.listEnemy.Count > 0 && GameTime.Frame % 60 == 0) SlayAll();
            return Battle.gameStatus == GameStatus.Win;
        }, 200);
        Assert.Contains(log, l => l.Contains("999"));
    }

    /// <summary>The level by which they grow is 20 on stage 2-10 and 11 on 2-1.</summary>
    [Theory]
    [InlineData("2 10", 1, 300 * 1.0, (60 + 4 * 20.0))]
    [InlineData("2 10 nightmare", 1, 300 * 5.0, (60 + 4 * 20) * 3.0)]
    [InlineData("2 10", 2, 300 * 2.0, (60 + 4 * 20.0))]
    [InlineData("2 10 nightmare", 2, 300 * 5 * 2 * 5.0, (60 + 4 * 20) * 3.0)]
    [InlineData("2 1", 2, 210 * 1.0, (60 + 4 * 11.0))]
    public void EnemiesGrowWithTheStage(string stage, float bonus, double blood, double damage)
    {
        Remote.levelBloodEnable = true;
        Remote.bloodFactor = bonus;
        // All kinds get the same values, so it does not matter which one comes first.
        foreach (var enemy in Game.listEnemy.listEnemy)
        {
            enemy.trueBlood = 100;
            enemy.bloodUpgrade = 10;
            enemy.trueDamage = 60;
            enemy.damageUpgrade = 4;
            enemy.originalSpeed = 2;
        }
        // Picks stage 10 for "2 10" with or without a suffix and stage 1 for "2 1"; the length is
        // checked first because "2 1" has no fourth character.
        var layout = MapManager.GetInstance().GetLevel(Game._listLevelSave.GetLevel(2,
            stage[2] == '1' && stage.Length > 3 && stage[3] == '0' ? 10 : 1))!;
        // With these factors at 1, the growth by level, the bonus and the nightmare are what
        // remains.
        layout.levelBloodFactor = layout.listWaveLevel[0].bloodFactor = 1;
        Fight(stage);
        Until(() => Waves.listEnemy.Count > 0, 3);
        var one = Waves.listEnemy[0].curEnemy;
        Assert.Equal(blood, one.blood);
        Assert.Equal(damage, one.damage);
        // 2 * 1.56 = 3.12, and 4.68 in a nightmare.
        Assert.Equal(2 * 1.56 * (stage.EndsWith("nightmare") ? 1.5 : 1), one.speed, 1e-5);
    }

    /// <summary>The crowd walks and strikes, coins fly, and numbers float.</summary>
    [Fact]
    public void ABattleInFullSwingMakesNextToNoGarbage()
    {
        Fight("12 6");
        // The wall has to outlast minutes of attacks.
        Castle.blood = Castle.curBlood = 1e15;
        Until(() => Waves.curWave >= 4, 200);
        Waves.StopRoutines(); // a new wave may cost something
        Play(30); // until the last ones have struck for the first time
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 600; i++)
        {
            // A different number each time, so that the text cannot simply be the last one again.
            if (i % 3 == 0) Battle.ShowTextDamage(i * 100, false, new(0, 2));
            Frame();
        }
        // An average over 600 frames, so a single larger allocation is tolerated.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 600, 0, 256);
    }
}
