/*
 * Checks what a won stage pays, saves and shows. Most tests begin a stage with Fight, set the
 * wall, coins or tutorial step by hand and call ShowPopupWin, which books the win at once; the
 * purse before and after gives the gain. Others let the battle end through SlayAllWaves or
 * FellLeader and restart the game to see what the save holds. Rewards depend on the stars saved
 * earlier in the same test, so the order of the wins matters.
 */
namespace Grimhold.Tests;

public class WinTests : BattleTest
{
    static GameStageDBModel Stage(int zone, int stage) => GameStageManager.GetInstance().GetGameStage(zone, stage)!;
    /// <summary>
    /// Looked up anew at each use, so after a second Win it means the popup of that win.
    /// </summary>
    static PopupWinController Popup => Scene.Single<PopupWinController>()!;

    /// <summary>Wins with a share of the wall left and so many coins collected.</summary>
    PopupWinController Win(string stage, float percent = 100)
    {
        Fight(stage);
        // Set after Fight and before the popup, which reads the wall for the stars. The 1000 coins
        // below are the plain gain that the tests expect.
        Castle.curBlood = Castle.blood * percent / 100;
        Waves.curMoney = 1000;
        GamePopupInGameController.instance!.ShowPopupWin();
        Frame();
        return Popup;
    }

    /// <summary>
    /// A tuple of plain numbers: a copy kept as "before" does not change when the player is paid.
    /// </summary>
    static (double Coins, int Gems, double Scrap) Purse => (Player.money, Player.diamond, Player.scrap);

    /// <summary>
    /// The borders lie differently: 90 itself still gives three stars, but 60 itself gives only
    /// one, and 60.1 gives two.
    /// </summary>
    [Theory]
    [InlineData(90, 3)]
    [InlineData(89.9f, 2)]
    [InlineData(60.1f, 2)]
    [InlineData(60, 1)]
    [InlineData(2, 1)]
    public void TheWallLeftDecidesOnTheStars(float percent, int stars)
    {
        Win("1 3", percent);
        Assert.Equal((stars, stars, GameStatus.Win), (Popup.numbStar, Stage(1, 3).numbStar, Battle.gameStatus));
        // The label cuts the fraction off, so 89.9 is shown as 89%.
        Assert.EndsWith($" {(int)percent}%", Popup.lblSurvivalRate.Text);
    }

    /// <summary>Everything is there at once: nobody has to wait for the show.</summary>
    [Fact]
    public void AFirstWinPaysAndOpensTheNextStage()
    {
        Fight("1 3");
        Player.Tutorial = 9;
        var before = Purse;
        Waves.curMoney = 1000;
        GamePopupInGameController.instance!.ShowPopupWin();
        // 3 stars: 5 gems; scrap: 200 * 1.06^2 for the first win, and at least 50 for any.
        Assert.Equal((before.Coins + 1000, before.Gems + 5, before.Scrap + 224 + 50), Purse);
        // stageID holds the last stage won, so it is 3 now, and the row of stage 4 must exist
        // already, with no stars.
        Assert.Equal((1, 3, 0), (Player.zoneID, Player.stageID, Stage(1, 4).numbStar));
    }

    [Fact]
    public void TheFirstBonusIsTheScrapThatTheStagePromised()
    {
        var before = Purse;
        Win("1 2");
        // The bonus is worked out from the place alone, apart from the popup, so promise and
        // payment are held together. The 50 is what a win pays in any case.
        Assert.Equal(new StagePlace(1, 2).Scrap + 50, Purse.Scrap - before.Scrap);
    }

    /// <summary>A zone that is won whole pays more for the time away, and most once its end was won as a nightmare.</summary>
    [Fact]
    public void TheEndOfAZoneRaisesTheCoinsForTheTimeAway()
    {
        // Stage 9 does not close the zone and leaves normalMode at 0; stage 10 sets it. The
        // expected rates are whole-number divisions: 175 / 2 gives 87 after the normal win, and
        // 200 / 2 gives 100 after the nightmare.
        Win("2 9");
        Assert.Equal(0, Stage(2, 9).normalMode);
        Win("2 10");
        Assert.Equal((1, 0, (2 * 75 + 25) / 2), (Stage(2, 10).normalMode, Stage(2, 10).hardMode, OfflineCoins.PerMinute));
        Fight("2 10");
        // The mode is switched after the battle has begun, and the win is booked by the mode that
        // holds when the popup opens.
        Game.campaignPlayMode = CampaignPlayMode.Nightmare;
        GamePopupInGameController.instance!.ShowPopupWin();
        Assert.Equal((1, (2 * 75 + 50) / 2), (Stage(2, 10).hardMode, OfflineCoins.PerMinute));
    }

    [Fact]
    public void ABetterResultPaysWhatItAddsAndAWorseOneOnlyTheBattle()
    {
        // Half a wall gives one star. The step to three stars pays 5 gems and 224 scrap on top of
        // the usual 50; the two stars after that lie below the best and pay only coins and the 50.
        Win("1 3", 50);
        var before = Purse;
        Win("1 3", 100);
        Assert.Equal((1000, 5, 224 + 50), (Purse.Coins - before.Coins, Purse.Gems - before.Gems, Purse.Scrap - before.Scrap));
        before = Purse;
        Win("1 3", 70);
        Assert.Equal((1000, 0, 50), (Purse.Coins - before.Coins, Purse.Gems - before.Gems, Purse.Scrap - before.Scrap));
        // The best result stays at 3 stars. A win that adds no star does not raise totalPlay,
        // hence 2 after three wins.
        Assert.Equal((3, 2), (Stage(1, 3).numbStar, Stage(1, 3).totalPlay));
    }

    [Fact]
    public void TheTenthStageLeadsToTheNextZoneAndAnOldOneNowhere()
    {
        Win("5 10");
        // Stage 0 of zone 6 means that nothing is won there yet, though the row of its first stage
        // is open. Winning 2 4 afterwards must not move the player back.
        Assert.Equal((6, 0), (Player.zoneID, Player.stageID));
        Assert.NotNull(Stage(6, 1));
        Win("2 4");
        Assert.Equal((6, 0), (Player.zoneID, Player.stageID));
    }

    [Theory]
    [InlineData("1 3", 0)]
    [InlineData("1 3 nightmare", 1)]
    public void WinsCountForTheTasksOfTheDay(string stage, int hard)
    {
        Win(stage);
        // Read after a restart, so the counters must be in the save. A nightmare counts twice: as
        // a win and as a hard win.
        var today = AfterRestart(() => Save._gameStatsDBModel!);
        Assert.Equal((1, hard), (today.todayLevelPass, today.todayLevelHardPass));
    }

    [Fact]
    public void ANightmarePaysTwiceAndCountsItsOwnStars()
    {
        Win("1 3", 100);
        var before = Purse;
        Win("1 3 nightmare", 70);
        // Coins and the first bonus double (1000 to 2000, 224 to 448), but the flat 50 does not.
        // Two stars bring 3 gems here, although the normal mode had already given three stars.
        Assert.Equal((2000, 3, 448 + 50), (Purse.Coins - before.Coins, Purse.Gems - before.Gems, Purse.Scrap - before.Scrap));
        Assert.Equal((3, 2), (Stage(1, 3).numbStar, Stage(1, 3).nightmareStar));
    }

    [Fact]
    public void CoinsThatStillFlyAreCounted()
    {
        Fight("1 3");
        // Without an enemy on the field SlayAll would leave no coins, and the test would prove
        // nothing.
        Until(() => Waves.listEnemy.Count > 0, 3);
        double before = Player.money, worth = 0;
        SlayAll();
        // Each flying coin is counted as one, which is only a lower bound for its worth; therefore
        // the check below uses >=.
        foreach (var coin in Scene.All<EnemyCoin>()) worth++;
        Assert.True(worth > 0);
        GamePopupInGameController.instance!.ShowPopupWin();
        Assert.True(Player.money >= before + worth);
        // The coins in flight are already paid. If they were added again on landing during the
        // next three seconds, curMoney would grow.
        double paid = Waves.curMoney;
        Play(3);
        Assert.Equal(paid, Waves.curMoney);
    }

    /// <summary>There are the gifts of the stage, and what its enemies leave behind.</summary>
    [Fact]
    public void TheFirstWinGivesTheGiftsOfTheStage()
    {
        Fight("1 4");
        // The gifts are written into the running level before the win. For the feathers the
        // smallest and largest number are both 2 and the rates are 100, so chance plays no part.
        Waves.currentLevel!.treasureKey = 2;
        Waves.currentLevel.itemID = 205;
        Waves.currentLevel.heroID = 4;
        var feathers = new BonusMaterial { materialId = 604, minNumbMaterial = 2, maxNumbMaterial = 2 };
        feathers.materialRate = feathers.materialRateNormal = feathers.materialRateHard = 100;
        Waves.currentLevel.listBonusMaterial = [feathers];
        GamePopupInGameController.instance!.ShowPopupWin();
        // Profile is checked before any time passes: the gifts belong to the player at once, and
        // only their cells need the six seconds below.
        Assert.NotNull(Profile.GetMainHeroWithId(4));
        Assert.Equal([205], Profile.listItemArmorModel.listItemModel.Select(i => i.itemID));
        Assert.Equal(2, Profile.GetItemModelWithID(604)!.numb);
        Play(6);
        Assert.Equal(4, Popup.listItemEndGame.Count(cell => cell.Node.IsActive));
    }

    [Fact]
    public void AGameKilledWhileTheResultShowsHasKeptAll()
    {
        Win("1 4");
        // Taken before the restart, which replaces the player and ends the scene with the popup.
        var (shown, stars) = (Purse, Popup.numbStar);
        Restart(); // nothing is saved on the way out
        Assert.Equal(shown, Purse);
        Assert.Equal((stars, 4), (Stage(1, 4).numbStar, Player.stageID));
    }

    /// <summary>The last blow is seen in slow motion, then stars and gains come: the win is safe from the first moment.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    [InlineData(0.45)]
    [InlineData(0.6)]
    [InlineData(1)]
    [InlineData(3)]
    public void AGameKilledAfterTheLastFallHasWonAndIsPaidOnce(double seconds)
    {
        Player.Tutorial = 9;
        // The second round wins the same stage again on the same save: the coins and the 50 scrap
        // are paid, but not the 5 gems and the 224.
        foreach (int isFirst in new[] { 1, 0 })
        {
            double worth = SlayAllWaves("1 3");
            var (before, kills) = (Purse, Save._gameStatsDBModel!.enemyKill);
            if (seconds > 0) Play(seconds);
            // Started twice on purpose: the first start may still have to book the win, and the
            // second must not book it again.
            for (int start = 0; start < 2; start++)
            {
                Restart();
                Assert.Equal((before.Coins + worth, before.Gems + 5 * isFirst, before.Scrap + 224 * isFirst + 50), Purse);
                Assert.Equal((3, 3, 1), (Stage(1, 3).numbStar, Player.stageID, Stage(1, 3).totalPlay));
                // One win today after the first round and two after the second. The kills are
                // those counted when the last enemy fell; finishing the win later must add none.
                Assert.Equal((2 - isFirst, kills), (Save._gameStatsDBModel!.todayLevelPass, Save._gameStatsDBModel.enemyKill));
            }
        }
    }

    [Fact]
    public void WhoeverIsTakenHomeDuringTheLastBlowHasWonOnce()
    {
        Player.Tutorial = 9;
        double worth = SlayAllWaves("1 3"), money = Player.money;
        // Goes home from within the slow motion, before the result has been shown. The win has to
        // be booked on this way too, and the later restart must not book it a second time.
        Battle.HomeScene();
        Do($"wait until scene {GameDataManager.HomeScene}");
        Assert.Equal((money + worth, 3, 1), (Player.money, Player.stageID, Save._gameStatsDBModel!.todayLevelPass));
        Assert.Equal((money + worth, 1), AfterRestart(() => (Player.money, Save._gameStatsDBModel!.todayLevelPass)));
    }

    /// <summary>With the leader all others fall: who closes the game or leaves it meanwhile has all that he has who sees it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0.6, false)]
    [InlineData(6, false)]
    [InlineData(0.6, true)]
    public void WhoeverFelledTheLeaderHasWon(double seconds, bool leaves)
    {
        FellLeader();
        // Read right after the leader's fall, while his people are still in the list. Their coins
        // are not yet collected or in flight, so CoinsToCome has to be added to have the whole
        // sum.
        double worth = Waves.curMoney + EnemyCoin.OnTheWay + Waves.CoinsToCome, money = Player.money;
        // Taken at the same moment and expected unchanged at the end: those who fall after their
        // leader are already in this number.
        int kills = Save._gameStatsDBModel!.enemyKill;
        Play(seconds);
        // The other way out: through the pause and its home button instead of a killed game.
        if (leaves) Do("tap btnPause", "wait 0.5", "tap btnHome", $"wait until scene {GameDataManager.HomeScene}");
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal((money + worth, 3, 3), (Player.money, Stage(4, 3).numbStar, Player.stageID));
            Assert.Equal(1, Save._gameStatsDBModel!.todayLevelPass);
            Assert.Equal(kills, Save._gameStatsDBModel.enemyKill);
        }
    }

    /// <summary>A shot that is in the air can still fell the wall.</summary>
    [Fact]
    public void AWallThatFallsAfterTheLeaderIsLostAndPaidOnce()
    {
        FellLeader();
        Play(0.3);
        int left = Waves.listEnemy.Count;
        // Far more than the wall holds, dealt 0.3 seconds after the leader's fall. The win that
        // was under way turns into a defeat, and the enemies who were left at that moment must
        // stop falling.
        Castle.EnemyAttack(1e9, 0, null);
        Play(3);
        Assert.Equal((GameStatus.GameOver, left), (Battle.gameStatus, Waves.listEnemy.Count));
        double paid = Player.money;
        // The defeat pays its coins once, and a restart must neither pay again nor turn it into a
        // win. No row for the stage counts as no stars.
        Assert.Equal((paid, 0), AfterRestart(() => (Player.money, Stage(4, 3)?.numbStar ?? 0)));
    }

    /// <summary>Plays until the leader falls among his people.</summary>
    void FellLeader()
    {
        Player.Tutorial = 9;
        Fight("4 3");
        // Keeps the wall from falling during the long wait, which would end the battle before the
        // leader comes.
        Castle._imortalMode = true;
        Until(() =>
        {
            // Enemies are felled only in every 60th frame, until the battle reports that its end
            // is being checked.
            if (GameTime.Frame % 60 == 0) SlayAll();
            return Waves.checkEndGame;
        }, 200);
        Play(1);
        // The wall can be hurt again and is filled up, so a win now brings three stars and a heavy
        // blow can still cause a defeat.
        Castle._imortalMode = false;
        Castle.curBlood = Castle.blood;
        Slay(Waves.listEnemy.Single(enemy => enemy.IsBoss));
        // Guards the tests built on this: they mean little unless a crowd is left standing when
        // the leader falls.
        Assert.True(Waves.listEnemy.Count > 5);
    }

    /// <summary>Plays up to the frame in which the last enemy falls. Returns what all have left, in coins.</summary>
    double SlayAllWaves(string stage)
    {
        Fight(stage);
        Until(() =>
        {
            if (Waves.listEnemy.Count > 0 && GameTime.Frame % 60 == 0) SlayAll();
            // Slow motion begins with the fall of the last enemy, so the wait ends in that frame,
            // before the win is shown.
            return Battle._isSlowMotion;
        }, 200);
        return Waves.curMoney + EnemyCoin.OnTheWay;
    }

    /// <summary>
    /// A win may only move the step forward: 1 1 leads from 1 to 2 and 3 10 from 4 to 8, while a
    /// player at 9 stays there.
    /// </summary>
    [Theory]
    [InlineData("1 1", 9, 9)]
    [InlineData("1 1", 1, 2)]
    [InlineData("3 10", 9, 9)]
    [InlineData("3 10", 4, 8)]
    public void LessonsNeverGoBack(string stage, int step, int next)
    {
        Fight(stage);
        Player.Tutorial = step;
        GamePopupInGameController.instance!.ShowPopupWin();
        Assert.Equal(next, Player.Tutorial);
    }

    /// <summary>The leader may be somebody whom the player has bought.</summary>
    [Fact]
    public void TheTenthStageBringsWhoWasNotChosenFirst()
    {
        Fight("1 10");
        // Hero 3 is owned and leads, so the stage has to find out who is missing and bring hero 2.
        GameItemManager.GetInstance().UnlockMainHero(3, 1);
        Player.mainHero = 3;
        GamePopupInGameController.instance!.ShowPopupWin();
        Assert.NotNull(Profile.GetMainHeroWithId(2));
    }

    /// <summary>After some days the chain counts as learnt. What the stage has brought is taught at home all the same.</summary>
    [Theory]
    [InlineData("1 10", "TutorialInGameNewHero", "TutorialChangeTeam")]
    [InlineData("2 4", "TutorialInGameUpgradeWeapon", "TutorialUpgradeWeapon")]
    public void AWonStageLeadsHomeToALessonThatTheChainHasLeftOut(string stage, string word, string lesson)
    {
        Fight(stage);
        Player.Tutorial = 9;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ItemWeapon, 5, 1), CurrencySource.Other);
        Profile.GetNewsestItemWithID(5)!._itemModel!.level = 10; // as one that was bought
        // Marks the lesson as not yet given. Step 9 alone would count it as learnt; the mark must
        // be 1 at the end, after the lesson at home.
        Do($"store lesson.{lesson} 0");
        GamePopupInGameController.instance!.ShowPopupWin();
        // While the word is shown there is no way to the next stage, so the winner has to go home,
        // where the lesson waits.
        Do("greet", $"wait until {word}", "expect not btnNextStage", "wait until hand", "wait 1", "tap btnClaim1St", // now or never
            "wait until not btnClaim1St", "wait until not PopupAdPicture", "wait 1",
            "learn", $"wait until scene {GameDataManager.HomeScene}", $"wait until {lesson}", "learn");
        Assert.Equal(1, Property.GetInt($"lesson.{lesson}"));
    }

    /// <summary>Who walks on through nightmares misses nothing, and nobody hears it twice.</summary>
    [Theory]
    [InlineData("3 10", "3 10 nightmare")]
    [InlineData("3 10 nightmare", "3 10")]
    public void AStageTeachesWhenItIsClearedInWhicheverMode(string first, string second)
    {
        Assert.Equal((8, 500), Learn(first));
        Assert.Equal((4, 0), Learn(second));

        (int Step, double Points) Learn(string stage)
        {
            Fight(stage);
            // Set back to 4 before both wins. So only the memory that the stage was cleared, in
            // either mode, can keep the second win from giving step 8 and the 500 points again.
            Player.Tutorial = 4;
            double before = Player.reSearchPoint;
            GamePopupInGameController.instance!.ShowPopupWin();
            return (Player.Tutorial, Player.reSearchPoint - before);
        }
    }

    /// <summary>Misses are only counted on every fifth stage; four of them make the gift certain.</summary>
    [Theory]
    [InlineData("1 4", 3, 3)]
    [InlineData("1 5", 4, 0)]
    [InlineData("1 4 nightmare", 4, 0)]
    public void MysteryGiftsGrowLikelierWithEachMiss(string stage, int misses, int left)
    {
        // On 1 4 the count stays at 3, as it is no fifth stage. With four misses the gift comes
        // and the count returns to 0, in the nightmare even on stage 4.
        LevelMysteryGiftAssetData.SetMysteryGiftCount(misses);
        Win(stage);
        Assert.Equal(left, LevelMysteryGiftAssetData.GetMysteryGiftCount());
    }

    [Theory, InlineData(1), InlineData(2)] // 20 gems, and coins
    public void TheMoneyOfAGiftLiesWithTheRestOfItsKind(int seed)
    {
        // Four misses make the gift certain; the seed set below only decides which one it is.
        LevelMysteryGiftAssetData.SetMysteryGiftCount(4);
        Fight("1 5");
        Castle.curBlood = Castle.blood * 0.7;
        Waves.curMoney = 1000;
        var before = Purse;
        Rand.Seed(seed);
        GamePopupInGameController.instance!.ShowPopupWin();
        Frame();
        // What the player really got, the gift included, is compared with the cells, written by
        // the same number format. A gift shown apart from its kind would make the two differ.
        double[] paid = [Player.money - before.Coins, Player.diamond - before.Gems, Player.scrap - before.Scrap];
        Assert.Equal(paid.Select(OstrelHelper.FormatNumber),
            new[] { Popup.itemCoins, Popup.itemGems, Popup.itemScraps }.Select(cell => cell.lblNumb!.Text));
    }

    [Fact]
    public void EveryMysteryGiftCanBeGranted()
    {
        Fight("1 1");
        foreach (int number in new[] { 1, 14, 30, 31, 60, 90, 119, 150, 200, 300, 330 })
            for (int i = 0; i < 40; i++)
            {
                var place = StagePlace.At(number);
                (Waves.currentLevel!.zoneId, Waves.currentLevel.id) = place;
                LevelMysteryGiftAssetData.SetMysteryGiftCount(4);
                Game.campaignPlayMode = CampaignPlayMode.Nightmare;
                GameStageManager.GetInstance().UnlockStage(place.zoneID, place.stageID);
                var row = Stage(place.zoneID, place.stageID);
                // The nightmare stars are wiped and saved before each draw, so that the win counts
                // as a first one every time.
                row.nightmareStar = 0;
                GameStageManager.GetInstance().SaveGameStage(row);
                GamePopupInGameController.instance!.ShowPopupWin();
            }
        // Gifts are drawn at random, so no single result is compared; a gift that could not be
        // granted shows up in the log.
        Assert.DoesNotContain(log, line => line.Contains("not given") || line.Contains("error"));
    }

    [Fact]
    public void DoublingForAPicturePaysOnceMore()
    {
        MaxMediationHelper.PaysAtOnce = true;
        Win("1 3", 70);
        Assert.Equal("Double coins (5)", Popup.lblNumX2.Text);
        double before = Player.money;
        Popup.X2GoldAction();
        // The second press must do nothing: 1000 coins come once, and the remaining doublings go
        // from 5 to 4, also after a restart.
        Popup.X2GoldAction();
        Assert.Equal((before + 1000, 4), (Player.money, Property.GetInt("x2Remain", 5)));
        Assert.Equal((before + 1000, 4), AfterRestart(() => (Player.money, Property.GetInt("x2Remain", 5))));
        Win("1 3", 100);
        double scrap = Player.scrap;
        Popup.X2ScrapAction();
        Popup.X2ScrapAction();
        // Only the bonus of 224 is doubled, not the flat 50, and again just once for two presses.
        Assert.Equal(scrap + 224, Player.scrap);
    }

    [Fact]
    public void AVipDoublesTheFirstBonusWithoutAnAd()
    {
        Player.vipLevel = 2;
        Win("1 1");
        Play(5);
        double scrap = Player.scrap;
        // For a VIP the skip button stands in place of the claim button. It pays the bonus of
        // stage 1 1, which is 200, without a picture and then disappears.
        Do("expect not btnClaim1St", "tap btnVipSkip", "expect not PopupAdPicture", "expect not btnVipSkip");
        Assert.Equal(scrap + 200, Player.scrap);
    }

    /// <summary>The ad service on a bad day: it has only what comes between two screens.</summary>
    sealed class NoRewardedAds : IAds
    {
        public event Action<AdUnit, AdNotice>? Noticed;
        public bool IsReady(AdUnit unit) => unit == AdUnit.Interstitial;
        public void Load(AdUnit unit) { }
        /// <summary>
        /// Answers within the call itself, so the caller needs no frame to pass. A rewarded unit
        /// reports a failed display, and the game has to turn to the interstitial to pay.
        /// </summary>
        public void Show(AdUnit unit) => Noticed?.Invoke(unit, IsReady(unit) ? AdNotice.Hidden : AdNotice.DisplayFailed);
        public void HideBanner() { }
    }

    [Fact]
    public void AnyAdDoublesTheCoins()
    {
        Win("1 3", 70);
        Platform.Now.Ads = new NoRewardedAds();
        double before = Player.money;
        Popup.X2GoldAction();
        Assert.Equal(before + 1000, Player.money);
    }

    [Fact]
    public void StarsComeFirstThenTheGainsThenTheWaysOut()
    {
        Win("1 3", 70);
        Assert.False(Popup.buttonObj.IsOn);
        // After 1.7 seconds the two stars are there but the popup is still in their phase; 1.6
        // seconds later the buttons have come.
        Play(1.7); // the last enemy falls first
        Assert.Equal((2, PopupWinStatus.showStar), (Popup.listStar.Count(star => star.Node.IsOn), Popup.curPopupStatus));
        Play(1.6);
        Assert.True(Popup.buttonObj.IsOn && Popup.btnNextStage.Node.IsOn);
        Play(2.8);
        Win("1 3", 70);
        Play(1);
        // With the tap the buttons are there after 1.4 seconds in all, instead of about 3.3.
        Pointer.Tap(Popup.lblStage.Node); // shows the rest at once
        Play(0.4);
        Assert.True(Popup.buttonObj.IsOn);
        Popup.NextStageAction();
        Until(() => Waves.OrNull() is { currentLevel.id: 4 }, 10);
    }

    /// <summary>Whoever always presses "Next stage" never sees the squad's page, and would fight on with a place empty.</summary>
    [Fact]
    public void AWinnerHearsOfAFreePlaceOnTheWallUntilItIsTaken()
    {
        Win("2 10 1:20 2:20"); // the third hero joins, and his place opens
        Assert.Equal((true, DefeatTip.FreePlace), (Popup.tip.Node.IsOn, Popup.tip.Told.Tip));
        // Owning the hero does not fill the place: the tip has to come again until he really
        // stands on the wall, as in the last fight below.
        GameItemManager.GetInstance().UnlockMainHero(3, 1);
        Win("3 2 1:20 2:20");
        Assert.True(Popup.tip.Node.IsOn);
        Popup.tip.Follow();
        Until(() => Scene.Single<SquadUI>() is not null, 20);
        Win("3 2 1:20 2:20 3:20");
        Assert.NotEqual(DefeatTip.FreePlace, Popup.tip.Told.Tip);
    }

    /// <summary>What he has just earned he could not have spent, and whoever turns away from a tip has decided.</summary>
    [Fact]
    public void AWinnerHearsWhatHeHasLeftAloneButNotTheSameAgain()
    {
        // Only what was held before the win counts. With 10 coins no tip comes, although the
        // battle brings 1e5 more; the third call equals the second, and the tip may not be
        // repeated.
        Assert.Equal(DefeatTip.None, Told(coins: 10));
        Assert.Equal(DefeatTip.LevelUp, Told(coins: 1e6));
        Assert.NotEqual(DefeatTip.LevelUp, Told(coins: 1e6));
        Popup.tip.Follow();
        Do("wait until scene HomeScene2", "wait 3");
        Assert.Equal(HomeTab.Heroes, HomeController.instance!.curHomeTab);

        DefeatTip Told(double coins)
        {
            Fight("2 5 1:8 2:8");
            Player.money = coins;
            // No scrap leaves coins as the means to level up, so the argument alone decides on
            // that tip.
            Player.scrap = 0;
            Waves.curMoney = 1e5;
            GamePopupInGameController.instance!.ShowPopupWin();
            Frame();
            return Popup.tip.Node.IsOn ? Popup.tip.Told.Tip : DefeatTip.None;
        }
    }
}
