/*
 * Plays the road scene with real waves and checks what a kilometre, a defeat, a purchase, a skip
 * or a new dawn leaves behind. Walk brings a test to its first wave with the shooting stopped, so
 * enemies fall only when the test strikes them or lets the squad shoot again. SlayAll and ClearKm
 * then move the run on, and UntilReloaded covers the actions that load the scene anew. Tokens pass
 * through several places, from coins in flight to the road's counter to the player, so many sums
 * add these up before comparing. AfterRestart reads the same values from the save.
 */
namespace Grimhold.Tests;

/// <summary>Tests on the endless road itself.</summary>
public class RunTests : RoadTest
{
    [Theory]
    [InlineData("Endless2")]
    [InlineData("EndlessGameplay")]
    public void TheLastWaveEndsAKilometre(string scene)
    {
        Walk("19 5", scene);
        int waves = Road.currentLevel!.listWaveLevel.Count;
        var hurt = Heroes.First();
        // Keeps the full health of the old level. The level is raised below, so at the end of the
        // kilometre the hero must be healed to a newly computed and higher maximum, not to this
        // one.
        double less = hurt.startBlood;
        hurt.curBlood = 1;
        hurt.CurHero!.level = 6;
        Do("mark");
        ClearKm();
        Do("expect event Endless_KM_20", "expect lblCurKM 20", "expect lblNextKM 21");
        Assert.Equal(hurt.startBlood, hurt.curBlood);
        Assert.True(hurt.curBlood > less);
        // A wave pays as many points as its kilometre's number. The range allows for the last wave
        // being counted as 19 or as 20, and for 10 points per boss slain.
        Assert.InRange(Row.endlessPoint, 19 * waves, 20 * waves + 10 * Save._gameStatsDBModel!.bossKill);
        Frame();
        // The new kilometre is saved with its wave set back to 0, and it counts as one kilometre
        // of today.
        Assert.Equal((20, 20, 0, 1), AfterRestart(() => (Row.numbKm, Row.lastKmGo, Row.levelWave, Save._gameStatsDBModel!.todayIdleKm)));
    }

    [Fact]
    public void ABarrierGrowsWithTheHeroes()
    {
        Walk("3");
        // Must come before the barrier is made, which takes a fifth of the heroes' summed health:
        // three times 1e6 gives 6e5, and the blow of 1 leaves 599999.
        foreach (var hero in Heroes) hero.startBlood = 1e6;
        var barrier = Templates.Get<BarrierControl>("Barrier1").CopyAt(default);
        barrier.EnemyAttack(1);
        Assert.Equal(Heroes.Count() * 2e5 - 1, barrier.blood);
    }

    [Fact]
    public void TokensReachThePlayerOnceWhereverTheGameIsKilled()
    {
        Walk("150");
        SlayAll();
        UntilAWaveIsOut();
        Road.listEnemy[0].OnHitDamage(double.MaxValue, 0, 0);
        // Coins still in flight are in neither purse, so the sum is taken only after they have
        // landed.
        Until(() => Scene.All<EnemyCoin>().Count == 0);
        Frame();
        double all = Player.token + Road.curMoney;
        // Makes sure that the amount is beyond the range of an int, so the restart also tests that
        // large sums are kept whole.
        Assert.True(Road.curMoney > int.MaxValue);
        Restart();
        Do("scene Endless2");
        UntilAWaveIsOut();
        // The tokens gathered on the road have moved into the player's purse exactly once, and the
        // run goes on at its second wave, not at the first.
        Assert.Equal((all, all, 0, 2), (Player.token, Row.totalToken, Row.levelToken, Road.curWave));
    }

    [Fact]
    public void APressOnTheCounterTakesItsTokensWithTheBonus()
    {
        Own(ReSearchSkillType.Token, 20);
        Walk("5");
        Road.CollectMoney(1000);
        // 1000 tokens with the perk of 20 percent make 1200. The second press finds an empty
        // counter and must add nothing.
        Do("tap btnClaimMoney", "tap btnClaimMoney", "expect lblPurse 1.2K");
        Assert.Equal((1200, 0), AfterRestart(() => (Player.token, Row.levelToken)));
    }

    [Theory]
    [InlineData(5, 4)]
    [InlineData(1, 1)]
    public void WhenAllHaveFallenTheRunGoesBack(int km, int then)
    {
        Walk($"{km}");
        var before = Road.listEnemy.ToArray();
        foreach (var hero in Heroes) hero.EnemyAttack(1e12, 0, null);
        // The step back happens only after this popup has been up for a while, so the test plays
        // on before it looks.
        Do("expect popupHeroDie");
        Play(2.4, 20);
        // A defeat costs one kilometre but never the record in lastKmGo. Kilometre 1 is the floor,
        // where the run stays.
        Assert.Equal((then, km, GameStatus.Play, 0), (Row.numbKm, Row.lastKmGo, Battle.gameStatus, Road.numbHeroDie));
        // After a step back the old enemies are gone; at kilometre 1 the very same ones stay on
        // the road.
        Assert.Equal(km == then ? before : [], Road.listEnemy);
        Assert.All(Heroes, hero => Assert.Equal(hero.startBlood, hero.curBlood));
        // Enemies that are cleared away by a defeat do not count as kills.
        Assert.Equal(0, Save._gameStatsDBModel!.enemyKill);
    }

    [Fact]
    public void WhoLeavesWhileHisSquadLiesDownGoesBackToo()
    {
        Walk("5");
        foreach (var hero in Heroes) hero.EnemyAttack(1e12, 0, null);
        // The restart comes while the popup is still up, so the step back has to be in the save
        // before the popup runs out.
        Assert.Equal((4, 0), AfterRestart(() => (Row.numbKm, Row.levelWave)));
    }

    [Fact]
    public void TheBackKeyDoesNotLeaveTheRoadWhileTheSquadLiesDown()
    {
        Walk("5");
        // The skip popup is open when the squad falls: the first press of the back key closes it,
        // and the second must not leave for home.
        GamePopupInGameController.instance!.ShowPopupSkipLevel();
        foreach (var hero in Heroes) hero.EnemyAttack(1e12, 0, null);
        Do("key back", "wait 0.4", "expect not PopupSkipLevel", "key back", "wait 3");
        Assert.Equal(("Endless2", GameStatus.Play), (Scenes.Current, GamePlayController.instance?.gameStatus));
    }

    [Fact]
    public void EnemiesFindEveryHeroFromTheRoadsEdge()
    {
        Walk("101");
        // From the far edge the enemies have to reach each hero in turn; one hero whom they could
        // not find would keep the popup from coming.
        foreach (var enemy in Road.listEnemy) enemy.Node.X = 9;
        Until(() => Road.popupHeroDie.IsOn, 25, 20);
    }

    [Fact]
    public void WhoIsStunnedStaysWhereHeIsAlsoBetweenTwoHeroes()
    {
        Walk("101");
        var enemy = Road.listEnemy[0];
        // Puts the enemy between the heroes and lets him settle for a moment, so that he is
        // already choosing a target when the stun hits.
        enemy.Node.WorldPosition = new(1, -1);
        Play(0.1);
        enemy.BossStun(1);
        var place = enemy.Node.WorldPosition;
        // The stun lasts 1 second: after 0.9 he has not moved at all, and after 1.4 he must be
        // walking again.
        Play(0.9);
        Assert.Equal(place, enemy.Node.WorldPosition);
        Play(0.5);
        Assert.NotEqual(place.X, enemy.Node.X);
    }

    [Fact]
    public void NoModeChangesAHerosLevelInTheCampaign()
    {
        Walk("5 9");
        // Both purses are filled so that the upgrade cannot fail for want of money.
        Player.token = Player.money = 1e9;
        Do("wait 0.1", "tap column1/btnUpgrade", "expect column1/lblLevel Lv 10", "scene HomeScene2");
        var hero = Profile.GetMainHeroWithId(1)!;
        // Outside the road this write must not touch the campaign level, which still reads 60 a
        // frame later. The save keeps both levels side by side, 60 for the campaign and 10 for the
        // road.
        HeroLevel.Write(hero, 0);
        Frame();
        Assert.Equal(60, hero.level);
        Assert.Equal((60, 10), AfterRestart(() => (Profile.listMainHeroesDB[1].level, Profile.listMainHeroesDB[1].enlessLevel)));
    }

    [Fact]
    public void OnTheRoadHeroesGrowByStepsAndClassicPricesEvenly()
    {
        Walk("5 29", "EndlessGameplay");
        var hero = Heroes.First();
        Assert.Equal((hero._heroData.GetHeroDamageEndless(), hero._heroData.GetHeroEndlessBlood()),
            (hero._heroData.GetHeroDamage(), hero.startBlood));
        // Level 29 is 28 steps above the first, so the price is the base price times 1.06 to the
        // power of 28.
        Assert.Equal(Math.Pow(1.06, 28) * hero.CurHero!.CurrentEvolution.goldLvUp,
            BattleHud.instance!.listHeroInGame[0].totalGoldUpgrade, 1.0);
    }

    /// <summary>Walks with an ally whose level is far above what the heroes have on the road.</summary>
    SupportHeroInGameController WalkWithAlly(string road)
    {
        Walk(road, progress: "5 5 1:60:2:4:3 ally2:200");
        return CastleIngameController.instance!.allySlots[0].heroController!;
    }

    [Fact]
    public void AlliesAndPetsGrowWithTheLevelsThatHeroesBuy()
    {
        var ally = WalkWithAlly("5 19");
        var hero = Heroes.Single();
        double base1 = ally.curHero!.CurrentEvolution.damage, growth = ally.curHero.CurrentEvolution._levelUpModel.damage;
        // The ally counts with the hero's road level of 19, that is 18 steps of growth, and not
        // with his own level of 200. The factor is 2 up to here and leaps to 4.9 at level 20, so a
        // single purchase shows both the step and the leap.
        Assert.Equal((base1 + 18 * growth) * 2, ally._heroDataModel.damage, 0.01);
        Player.token = 1e9;
        Do("wait 0.1", "tap column1/btnUpgrade", "expect column1/lblLevel Lv 20");
        Assert.Equal((base1 + 19 * growth) * 4.9, ally._heroDataModel.damage, 0.01);
        Assert.Equal(hero._heroData.GetHeroDamage(), hero.petInGame!._heroDataModel.damage);
    }

    [Fact]
    public void BramsFuryGrowsOnTheRoad()
    {
        Walk("5");
        var bram = Heroes.First();
        // Each bullet carries Bram's hero data, by which the kill is credited to him; three kills
        // add three times the bonus of his second skill.
        foreach (var enemy in Road.listEnemy.Take(3).ToArray())
            enemy.AttachByHero(new() { damage = 1e30, _heroData = bram._heroData }, false, false);
        Assert.Equal(3 * bram.CurHero!.skillList[1].GetBonusDamageKill(), bram.bonusDamage, 1e-3f);
    }

    /// <summary>On the road there is no wall to mend.</summary>
    [Fact]
    public void GrannyMendsWhoeverIsHurtMost()
    {
        Walk("5", progress: $"{Progress} ally4:10");
        MainHeroIngameController[] heroes = [.. Heroes];
        foreach (var hero in heroes) hero.startBlood = hero.curBlood = 1e6;
        // A hero at 0 is the one hurt most but has fallen, so the mending must pass him over and
        // go to the third, who has half his health.
        heroes[0].curBlood = 0;
        heroes[1].curBlood = 9e5;
        heroes[2].curBlood = 5e5;
        Play(2.1);
        Assert.Equal((0, 9e5, true), (heroes[0].curBlood, heroes[1].curBlood, heroes[2].curBlood > 5e5));
    }

    [Fact]
    public void OnTheRoadAlliesWaitUntilAHeroReachesSomebody()
    {
        WalkWithAlly("30 19");
        float reach = Heroes.Single()._heroDataModel.atkRange;
        // Without reach the hero never attacks, so any wound in the next seconds could only come
        // from the ally.
        Heroes.Single()._heroDataModel.atkRange = 0;
        Until(() => Battle.EnemyOnRange!.listEnemy.Count > 0, 20, 20);
        Play(2, 20);
        Assert.False(IsAnyHurt());
        Heroes.Single()._heroDataModel.atkRange = reach;
        Until(IsAnyHurt, 10, 20);

        // Kills are asked for as well, because an enemy slain at one blow may be gone from the
        // list before his blood is compared.
        bool IsAnyHurt() => Save._gameStatsDBModel!.enemyKill > 0 || Road.listEnemy.Exists(enemy => enemy.blood < enemy.startBlood);
    }

    [Fact]
    public void ABossComesWithLaterWavesAndHisMinionsHoldTheWave()
    {
        Walk("10");
        // Walk has set the chance to 0, so the first wave has no boss; from here on the next wave
        // must bring one.
        Tuning.endlessDataModel.bossPercentOnWave = 100;
        SlayAll();
        Until(() => Road.listEnemy.Exists(enemy => enemy.IsBoss));
        var boss = Road.listEnemy.Single(enemy => enemy.IsBoss);
        // GetLevelBlood(10) is 272000: the boss has a fifth of it, 54400, and a minion called
        // beside him a fortieth, 6800.
        Assert.Equal((272000 / 5, 80), (boss.blood, Math.Round(boss.curEnemy.damage)));
        Until(() => boss._isShowOnScene, 9);
        Do("enemy 1 0 4");
        var minion = Road.listEnemy[^1];
        Assert.Equal(272000 / 40, minion.blood);
        int points = Row.endlessPoint;
        foreach (var enemy in Road.listEnemy.ToArray()[..^1]) enemy.OnHitDamage(double.MaxValue, 0, 0);
        Play(1.5, 20);
        // The boss is dead and has paid his 10 points, but the minion is still alive, so the wave
        // counter stays at 2 and the wave's own points are not paid yet.
        Assert.Equal((2, points + 10, 1), (Road.curWave, Row.endlessPoint, Save._gameStatsDBModel!.bossKill));
    }

    [Fact]
    public void AWaveOfUnknownEnemiesIsCleared()
    {
        Walk("10");
        // Entry 1 is the second wave. None of its enemies can be made, so it has to count as
        // cleared by itself, and the next wave to appear is the third.
        foreach (var entry in Road.currentLevel!.listWaveLevel[1].listEnemy) entry.enemyID = 999;
        SlayAll();
        UntilAWaveIsOut();
        Assert.Equal(3, Road.curWave);
    }

    [Fact]
    public void ALongRunLoadsItsSceneAnewWithANewStreet()
    {
        Walk("149");
        // Set by hand to spare the test ten kilometres; the next one cleared then loads the scene
        // anew.
        Road.numbKmPass = 10;
        Do("tap btnSpeedUp");
        double tokens = 0;
        UntilReloaded(() =>
        {
            ClearKm();
            // Read before the new scene is there, from all three places where tokens can be; after
            // loading, the whole sum must lie in the player's purse.
            tokens = Player.token + Row.levelToken + EnemyCoin.OnTheWay;
        });
        Assert.Equal((150, 0, true, tokens), (Row.numbKm, Road.numbKmPass, Battle.isSpeedUp, Player.token));
        Do("scene HomeScene2", "scene Endless2", "wait 1");
        // The doubled speed lasts through a reload on the road, but not through a visit home.
        Assert.False(Battle.isSpeedUp);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void UntouchedTheScreenGoesDarkAndTheSquadWalksOn(int wish)
    {
        Prefs.SetInt("Auto_SafeMode", wish);
        Walk("1 60");
        Prefs.SetInt("AutoAttack", 1);
        // Walk ended with a ceasefire, so the scene is loaded again for the squad to shoot on its
        // own.
        Do("scene Endless2");
        Play(142, 10); // for 20 of them the offer to skip waits for an answer
        Assert.Equal(wish == 1, Scene.Single<PopupSaveBatteryUI>() is not null);
        int km = Row.numbKm;
        Until(() => Row.numbKm > km, 60, 10);
    }

    // ---------------------------------------------------------------- help

    /// <summary>
    /// It pays no coins, for at the road's levels they would be billions, but the tokens for two levels: here more than a long can hold.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADroneComesInTheMiddleOfAKilometreAndPaysTokensCaughtOrNot(bool isCaught)
    {
        Walk("320 300");
        Player.Tutorial = Math.Max(Player.Tutorial, (int)TutorialStep.BattleItems);
        MaxMediationHelper.PaysAtOnce = true;
        SlayAll();
        Until(() => Scene.Single<HelpDroneUI>() is not null, 5, 20);
        Play(3, 20);
        (Player.money, Player.token) = (0, 0);
        if (isCaught)
        {
            // The tap aims 0.9 above the drone's own position, not at its foot.
            Pointer.Tap(Camera.Main!.ToScreen(Scene.Single<HelpDroneUI>()!.Node.WorldPosition + new Vector2(0, 0.9f)));
            Do("wait until PopupDroneClaim", "wait 0.4");
            Assert.Same(Sprites.Get("ui/icon_token"), Scene.Single<DroneSupplyClaimUI>()!.listExtraItem[0].imgItem.Sprite);
            Do("tap btnAds");
        }
        else Do("wait until offerCoins", "wait 0.6", "tap offerCoins");
        Assert.True(Player.token > long.MaxValue);
        // The measure is the hero whose next level costs most: setting his row to two levels gives
        // the price that the drone must have paid. Both purses were emptied before, so nothing
        // else is in the sum.
        var dearest = Hud!.listHeroInGame.Where(row => row.curHero is not null).MaxBy(row => row.totalGoldUpgrade)!;
        dearest.SetLevelUpgrade(2);
        Assert.Equal((0, dearest.totalGoldUpgrade), (Player.money, Player.token));
    }

    /// <summary>
    /// In a narrow window offers of help have just the room between the switches and what helps on the road; in a wide one all switches do.
    /// </summary>
    [Fact]
    public void NothingTouchesTheButtonsOfTheRoad()
    {
        Walk("38 100", progress: "20 5");
        // Shows all the offers at once, the most crowded case.
        foreach (var offer in Hud!.arrHelpInGameItem) offer.SetData(50, () => { });
        Do("wait 0.6", "expect btnSkipLevel", "see offers");
        Screen.Size = new(1920, 1080);
        Do("wait 0.6");
        Assert.True(Widget("btnBuyAutoTap").Box!.WorldRect.Bottom > Widget("btnSkipLevel").Box!.WorldRect.Top);
    }

    // ---------------------------------------------------------------- boosters

    [Fact]
    public void ABoosterCostsAHundredPointsAndKeepsItsSeconds()
    {
        Walk("0 1 199");
        // 199 points pay for one booster at 100 and leave 99, one too few for the second, which
        // brings the alert.
        Do("tap btnBoosters", "wait 0.3", "tap token/btnBuy", "expect tokenFace", "expect not damageFace", "tap damage/btnBuy",
            "expect PopupSystemsAlert", "wait 0.3", "tap PopupSystemsAlert/btnClose");
        var enemy = Road.listEnemy[0];
        enemy.OnHitDamage(double.MaxValue, 0, 0);
        Assert.Equal(2 * Math.Round(Road.currentLevel!.coinsFactor * enemy.curEnemy.coinsFactor), enemy.curEnemy.coinRefund);
        Play(30, 10);
        // The default of -1 tells a saved 0 from a missing entry: the damage booster was refused,
        // and its time is stored as 0.
        Assert.Equal((99, 40, 0),
            AfterRestart(() => (Row.endlessPoint, Property.GetInt("x2token.timeRemain"), Property.GetInt("x2dmg.timeRemain", -1))));
    }

    [Fact]
    public void ThePackRunsAllBoostersAndTheyCountForBullets()
    {
        Walk("0");
        Do("tap btnBoosters", "wait 0.3", "tap btnPack", "wait 0.4", "tap PopupPurchase/btnBuy", "wait until not PopupEndlessPoint",
            "expect critFace");
        // Without armour nothing is taken off, so a loss of 300 from a bullet of 100 shows what
        // the boosters and the critical hit make of it.
        var enemy = Road.listEnemy.First(enemy => enemy.curEnemy.armor == 0);
        double before = enemy.blood;
        Assert.True(enemy.AttachByHero(new() { damage = 100, crit = 50 }, false));
        Assert.Equal(300, before - enemy.blood, 1e-3);
        Assert.Equal(1200, AfterRestart(() => Property.GetInt("x2token.timeRemain")));
    }

    // ---------------------------------------------------------------- skips and new dawns

    [Fact]
    public void WhatASkipOrABoosterCostsIsRedWhileThePlayerHasTooLittle()
    {
        Walk("3 1 99");
        // One gem short of the 300 for the dearest skip and enough for the one at 50; the 99
        // points are likewise one short of a booster.
        Player.diamond = 299;
        Do("tap btnSkipLevel", "wait 0.5");
        Assert.Equal((false, true), (IsRed("btnSkipCashBig"), IsRed("btnSkipSuperCash")));
        Do("key back", "wait 0.5", "tap btnBoosters", "wait 0.5");
        Assert.True(IsRed("token/btnBuy"));

        bool IsRed(string button) => Widget($"{button}/lblAmount").Get<Label>()!.Tint != Color.White;
    }

    [Theory]
    [InlineData(3, 0, "btnSkipFree", 13, 0)]
    [InlineData(3, 0, "btnSkipCashBig", 23, 50)]
    [InlineData(3, 2, "btnVipSkip", 23, 0)]
    [InlineData(49, 0, "btnSkipSuperCash", 53, 300)]
    public void ASkipPaysWhatItSkipsAndWhatWasGatheredAndABoughtOneAllKilometres(int km, int vip, string button, int then, int gems)
    {
        Own(ReSearchSkillType.EndlessSkipLevel, 3);
        Walk($"{km}");
        Player.diamond = 300;
        Player.vipLevel = vip;
        Road.CollectMoney(77);
        double coin = 0;
        UntilReloaded(() =>
        {
            Do("tap btnSkipLevel", "wait 0.3");
            // Kills an enemy with the popup open, so that a token is still in flight when the skip
            // loads the scene anew; it must be paid as well.
            Road.listEnemy[0].OnHitDamage(double.MaxValue, 0, 0);
            coin = EnemyCoin.OnTheWay;
            Do($"tap {button}");
            if (gems >= 100) Do("wait 0.4", "tap btnYes");
        });
        // Skips lead to fixed kilometres, 10, 20 or 50, and the perk adds 3: a free one from
        // kilometre 3 ends at 13. One paid with gems pays for all kilometres from the first, while
        // a free or VIP skip leaves out those already walked.
        double walked = gems > 0 ? 0 : Tuning.GetTotalTokenOnKM(km);
        Assert.Equal((then, then, 300 - gems, Tuning.GetTotalTokenOnKM(then) - walked + 77 + coin),
            (Row.numbKm, Row.lastKmGo, Player.diamond, Player.token));
    }

    [Fact]
    public void WhoFallsBackAndSkipsTheSameAgainGetsNothingForIt()
    {
        Walk("3");
        UntilReloaded(() => Do("tap btnSkipLevel", "wait 0.3", "tap btnSkipFree"));
        double tokens = Player.token;
        // Falls back to kilometre 8 by command; the way to 10 has been paid once in this run, so
        // the offer must say 0 tokens.
        Do("wait 1", "road 8", "tap btnSkipLevel", "wait 0.3",
            "expect lblSkipNormal Go to km <color=yellow>10</color> and take <color=yellow>0</color> tokens");
        UntilReloaded(() => Do("tap btnSkipFree"));
        Assert.Equal((10, tokens), (Row.numbKm, Player.token));

        EndlessManager.GetInstance().ResetRun(); // a new dawn has its own
        Assert.Equal(Tuning.GetTotalTokenOnKM(10), EndlessManager.GetInstance().TokensOfSkip(10, isBought: false));
    }

    [Fact]
    public void NoSkipThrowsTheRunBack()
    {
        Walk("49");
        Player.diamond = 300;
        // The run passes kilometre 50 while the popup is open, so a skip to 50 would now lead
        // backwards. Tapping it must close the popup without taking gems.
        Do("tap btnSkipLevel", "wait 0.3", "road 55", "wait 0.1");
        Assert.All(new[] { "btnSkipFree", "btnSkipCashBig", "btnPack" }, name => Assert.False(Widget(name).Get<Button>()!.IsInteractable));
        Do("tap btnSkipSuperCash", "wait 0.4", "expect not PopupSkipLevel");
        UntilReloaded(() => Do("buy 4051", "wait 0.4", "tap PopupPurchase/btnBuy")); // as one that arrives late
        // A purchase that is completed too late still pays the tokens of 50 kilometres but leaves
        // the run at 55.
        Assert.Equal((55, 300, Tuning.GetTotalTokenOnKM(50)), (Row.numbKm, Player.diamond, Player.token));
    }

    [Fact]
    public void ANewDawnOnTheRoadPaysBothBonusesAndLeavesNothingOfTheRun()
    {
        Own(ReSearchSkillType.ReasearchPointPrestige, 10);
        ZombieSubscriptionManager.GetInstance().listSubDBModel.Add(new() { id = 9, unlock = 1, bonusRPPrestige = 20 });
        Walk("100 8 250");
        Player.token = 5000;
        Do("tap btnNewDawn", "wait 0.3");
        Road.listEnemy[0].OnHitDamage(double.MaxValue, 0, 0); // its token is still on its way
        UntilReloaded(() => Do("tap btnPrestige"));
        // The bonuses of 10 and 20 percent are added, not multiplied: 29154 times 1.3 is 37900.
        // The token in flight must not land in the new run's purse, and only the record of 100 km
        // remains.
        Assert.Equal((37900, 0, 0, 100, 0, 3),
            AfterRestart(() => (Player.reSearchPoint, Player.token, Row.numbKm, Row.lastKmGo, Row.endlessPoint,
                Profile.GetTotalEndlessLevel())));
    }

    // ---------------------------------------------------------------- the prize board

    [Fact]
    public void ThePrizeBoardComesEveryFiveMinutesAndElseTheSkip()
    {
        Walk("8");
        // Walk has noted the board as just shown, so that note is wiped to let it come at the end
        // of this kilometre.
        Property.SetText("TimeShowLuckySpin", "");
        ClearKm();
        Do("wait 0.3", "expect PopupLuckyLootBox");
        Assert.Equal(0, GameTime.Scale); // nobody has asked for it, so the fight waits
        Do("tap PopupLuckyLootBox/btnClose", "wait 0.3");
        ClearKm();
        Do("wait 0.3", "expect not PopupLuckyLootBox", "expect PopupSkipLevel");
    }

    [Fact]
    public void TheLightStopsOnThePrizeWhichIsGivenBeforeItRuns()
    {
        Walk("0");
        MaxMediationHelper.PaysAtOnce = true;
        Property.SetText("TimeShowLuckySpin", "");
        GamePopupInGameController.instance!.showPopupLuckySpin();
        var board = Scene.Single<PopupLuckyLootBoxControl>()!;
        Do("wait 0.3");
        // Looks for a seed whose first draw falls in slot 4. It is set right before the spin,
        // after the board has been filled, so that no other draw uses it up.
        int seed = Enumerable.Range(0, 100).First(seed => LuckyLootBox.SlotAt((float)new Random(seed).NextDouble()) == 4);
        Rand.Seed(seed);
        board.SpinAction();
        board.SpinAction();
        // The prize is paid at once while the light is still running, and the second call has
        // added nothing. The board cannot be closed until the light stops.
        Assert.Equal((500, false), (Player.reSearchPoint, board.btnClose.IsInteractable));
        Until(() => !board.isSpinning, rate: 20);
        Assert.Equal(board.listPrizeTransform[4].Node.WorldPosition, board.checkMarkObj.WorldPosition);
        Assert.Equal((true, false), (board.btnClose.IsInteractable, board.btnSpin.IsInteractable));
        Assert.False(LuckyLootBox.IsDue);
        Assert.Equal(500, AfterRestart(() => Player.reSearchPoint));
    }
}
