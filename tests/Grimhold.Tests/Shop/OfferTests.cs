/*
 * Checks which offers, sales and exchange goods a player gets from his progress, heroes, purchases
 * and ads, and that what he pays for arrives once. The tests set the state by commands or straight
 * on Player, Prefs and Remote, act through the screens or the managers, and read the result, after
 * a restart where the save matters. OpenOffers and CloseDailyGift serve the offer that follows a
 * daily gift; the pref ShowOfferIAPOpenGame keeps that offer from coming twice in a run.
 */
using static Grimhold.UserDetailManager.UserCatalogDetail;
using static Grimhold.UserDetailManager.UserGroupTypeDetail;

namespace Grimhold.Tests;

/// <summary>Tests of who is offered what.</summary>
public class OfferTests : ShopTest
{
    /// <summary>
    /// An offer can open as a PackPager or as a PopupSubUI, so both are counted.
    /// </summary>
    static int OpenOffers => Scene.All<PackPager>().Count() + Scene.All<PopupSubUI>().Count();

    /// <summary>
    /// Closing the gift is the moment at which an offer may follow. The pauses give the popups time
    /// to open and close.
    /// </summary>
    void CloseDailyGift()
    {
        Main.ShowPopupClaimItem([new BonusItems { bonusItemTypes = BonusItems.BonusItemType.Gem, numbItems = 1 }],
            CurrencySource.DailyGift);
        Play(0.3);
        PopupManager.Instance.CloseTop();
        Play(0.5);
    }

    /// <summary>
    /// Offers begin at 3 10; one stage earlier none comes.
    /// </summary>
    [Theory]
    [InlineData("3 9", 0)]
    [InlineData("3 10", 1)]
    [InlineData("10 1", 1)]
    public void OneOfferFollowsTheDailyGiftOnceInARun(string progress, int offers)
    {
        Do($"progress {progress}");
        for (int run = 0; run < 6; run++)
        {
            // Stands for a new start of the game. Without it a second gift brings no offer, as the
            // end of the test shows.
            Prefs.SetInt("ShowOfferIAPOpenGame", 0);
            CloseDailyGift();
            Assert.Equal(offers, OpenOffers);
            CloseAll();
        }
        CloseDailyGift();
        Assert.Equal(0, OpenOffers);
    }

    [Theory]
    [InlineData("1", "Cogwin Sister Sickle")]
    [InlineData("1 5", "Cogwin")]
    public void OnlyHeroesWhoAreNotHereYetAreOffered(string squad, string offered)
    {
        Do($"progress 6 5 {squad}", "tap \"Offers\"", "wait 0.5");
        // Three pages are turned however many packs there are; the set keeps a hero who is seen
        // again only once.
        var seen = new SortedSet<string>();
        for (int page = 0; page < 3; page++)
        {
            // First throws if the pack on the page holds no main hero, so such a page fails the
            // test too.
            seen.Add(Scene.All<PackPager>().Single().view.Shown!.Rewards.Where(reward => reward.Kind == BonusItems.BonusItemType.MainHero)
                .Select(reward => Texts.Get(reward.Term)).First());
            Scene.All<PackPager>().Single().NextAction();
            Play(0.5);
        }
        Assert.Equal(offered, string.Join(' ', seen));
    }

    [Fact]
    public void NoOfferComesIntoAFight()
    {
        Do("stage 5 1", "wait 1");
        CloseDailyGift();
        // The flag is still 0, so the fight has not used up the offer of this run.
        Assert.Equal((0, 0), (OpenOffers, Prefs.GetInt("ShowOfferIAPOpenGame")));
    }

    [Fact]
    public void AnOfferThatALessonHeldBackComesAfterTheNextGift()
    {
        // The shop lesson is stored as not learnt, so that it is running when the gift comes.
        Do("progress 4 6", "store lesson.TutorialUnlockShop 0", "scene HomeScene2", "wait until TutorialUnlockShop");
        Main.ShowPopupClaimItem([new BonusItems { bonusItemTypes = BonusItems.BonusItemType.Gem, numbItems = 1 }],
            CurrencySource.DailyGift);
        Play(0.3);
        Do("wait until btnBack", "tap btnBack", "wait 0.5");
        Assert.Equal(0, OpenOffers);

        Do("learn", "calendar 0");
        Pass(TimeSpan.FromDays(1));
        // The flag is not reset in between: had the gift during the lesson used up the offer, none
        // would come here.
        Do("wait until Popup7dayGift", "wait 0.6", "tap Popup7dayGift/btnClaim", "wait until btnBack", "tap btnBack", "wait 1");
        Assert.Equal(1, OpenOffers);
    }

    [Theory]
    [InlineData("ok", 20)]
    [InlineData("fail", 0)]
    [InlineData("none", 0)]
    public void OnlyAnAdThatWasSeenPaysStamina(string ads, int stamina)
    {
        Do("progress 2 1", "tune staminaEnable 1", $"ads {ads}", "open PopupSystemsChangeGem", "wait 0.4");
        Player.stamina = 30;
        // Saves the 30, so that the restart does not read an older amount.
        Save.SavePlayerData();
        Do("tap btnStamina", "wait 7");
        Assert.Equal(30 + stamina, AfterRestart(() => Player.stamina));
    }

    /// <summary>
    /// The rows stand on the borders. For ads, 15 is Normal, 16 and 30 are TrendADS, 31 is AdsUser.
    /// Without spending, login day 2 is NewUser, 3 is Normal and 5 is OldUser. The same 20 spent
    /// gives MuchPaySub2 at VIP level 1 and MuchPaySub3 at level 2.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 2, NewUser, Normal, NoPaySub1)]
    [InlineData(1, 0, 5, 3, Normal, Normal, NoPaySub2)]
    [InlineData(1, 0, 16, 5, OldUser, TrendADS, NoPaySub3)]
    [InlineData(1, 1.99f, 30, 1, IAPUser, TrendADS, PaySub1)]
    [InlineData(1, 5, 31, 1, IAPUser, AdsUser, PaySub3)]
    [InlineData(1, 20, 15, 1, IAPUser, Normal, MuchPaySub2)]
    [InlineData(2, 10, 0, 1, VipUser, Normal, MuchPaySub1)]
    [InlineData(2, 10.5f, 0, 1, VipUser, Normal, MuchPaySub2)]
    [InlineData(2, 20, 0, 1, VipUser, Normal, MuchPaySub3)]
    public void PlayersAreSortedByMoneyAndAds(int vip, float spent, int ads, int days,
        UserDetailManager.UserCatalogDetail spender, UserDetailManager.UserCatalogDetail watcher,
        UserDetailManager.UserGroupTypeDetail group)
    {
        Player.vipLevel = vip;
        Player.loginDay = days;
        Prefs.SetFloat("totalMoneyBuy", spent);
        Prefs.SetInt("x2CoinsOnWin", ads);
        var user = UserDetailManager.GetInstance();
        // Works out the three fields from the values above, so it has to come after them.
        user.GetUserDetail();
        Assert.Equal((spender, watcher, group), (user.userCatalog1, user.userCatalog2, user.userGroupTypeDetail));
    }

    /// <summary>
    /// In zone 2, stage 8 on day 2 gets the value for hard-core users, the same stage on day 3 the
    /// one for lesser players, and stage 7 on day 2 the normal one.
    /// </summary>
    [Theory]
    [InlineData(7, 2, 3)]
    [InlineData(8, 2, 2)]
    [InlineData(8, 3, 1)]
    public void TheWheelIsTunedByHowFastThePlayerGetsOn(int stage, int days, float value)
    {
        // Three different values, so that the result tells which of them was picked.
        Remote.LuckySpinPlayLessUser = 1;
        Remote.LuckySpinHardCoreUser = 2;
        Remote.LuckySpinNormalUser = 3;
        Player.zoneID = 2;
        Player.stageID = stage;
        Player.loginDay = days;
        Assert.Equal(value, UserDetailManager.GetInstance().GetLuckySpinValue());
    }

    /// <summary>
    /// Each row is a round of four sales, and its fifth day repeats the first. What is short comes
    /// first: 50 gems beside a million coins begin with 302, a pack of the gems group, and no coins
    /// beside 500 gems with 300, one of the coins group.
    /// </summary>
    [Theory]
    [InlineData(1, 1e6, 50, "302 308 allies 300 302")]
    [InlineData(2, 0, 500, "300 gems 308 allies 300")]
    [InlineData(3, 0, 50, "gems 308 coins allies gems")]
    [InlineData(6, 1e6, 500, "allies 311 gems coins allies")]
    [InlineData(7, 0, 50, "311 allies gems coins 311")]
    public void TheSaleOfEachDayGoesRoundFromWhatThePlayerLacks(int zone, double coins, int gems, string days)
    {
        SaleOffManager.GetInstance().listSaleOffDBModel.Clear(); // the start has made today's
        Player.zoneID = zone;
        Player.money = coins;
        Player.diamond = gems;
        Player.mainHero = 1;
        Definitions.Get<SaleOffData>().packAllies.Remove(307); // it would begin the round anew
        // The definitions outlive the test, so 307 goes back even when an assert fails.
        try
        {
            foreach (var day in days.Split(' '))
            {
                // A word stands for a group of which any pack will do; a number is the pack
                // itself.
                int[] packs = day switch
                {
                    "coins" => [300, 301],
                    "gems" => [302, 303],
                    "allies" => [304, 305, 306],
                    _ => [int.Parse(day)]
                };
                var sale = SaleOffManager.GetInstance().curSaleOffDBModel!;
                Assert.Contains(sale.packID, packs);
                // Asking again on the same day has to return the same object and not draw anew.
                Assert.Same(sale, SaleOffManager.GetInstance().curSaleOffDBModel);
                // A year on, today's sale is over, and the next read has to bring the next one of
                // the round.
                Clock.Set(Clock.Now.AddYears(1));
            }
        }
        finally { Definitions.Get<SaleOffData>().packAllies.Add(307); }
    }

    [Fact]
    public void SalesCanBeSwitchedOffForWhoHasBoughtSomething()
    {
        // Switched off, the sale stays for a player who has bought nothing. After a purchase it
        // goes, and it comes back with the switch, without a restart.
        Remote.spendUserSaleOff = false;
        Assert.NotNull(SaleOffManager.GetInstance().curSaleOffDBModel);
        Buy(20);
        Assert.Null(SaleOffManager.GetInstance().curSaleOffDBModel);
        Remote.spendUserSaleOff = true;
        Assert.NotNull(SaleOffManager.GetInstance().curSaleOffDBModel);
    }

    [Theory]
    [InlineData(1, 500)]
    [InlineData(2, 1500)]
    [InlineData(5, 3000)]
    [InlineData(7, 13300)] // a quarter of a battle's pay is more than the 4,500 of the catalogue
    public void TheExchangeGivesWhatItShows(int zone, int coins)
    {
        ProgressCommand.Make($"{zone} 1");
        (Player.diamond, Player.money) = (10, 0);
        // The 10 gems are just the price of the first lot. Label and payout are held against the
        // same number, so neither can change alone.
        Do("open PopupSystemsChangeGem", "wait 0.3", $"expect coins/lblAmount#1 {OstrelHelper.FormatGameMoney(coins)}",
            "tap coins/btnBuy#1", "wait 0.3", "tap btnYes", "wait 0.1");
        Assert.Equal((0, coins), AfterRestart(() => (Player.diamond, (int)Player.money)));
    }

    /// <summary>
    /// Each string is the rest of a widget path: the button where the goods are on sale, or the
    /// line that says when they open. At 4 1 research is sold and tokens are not yet.
    /// </summary>
    [Theory]
    [InlineData("1 6", "lblCondition Opens after stage 30", "lblCondition Opens after stage 35")]
    [InlineData("4 1", "btnBuy", "lblCondition Opens after stage 35")]
    [InlineData("4 5", "btnBuy", "btnBuy")]
    public void TheExchangeSellsWhatThePlayerCanUseAndSaysWhenTheRestOpens(string progress, string research, string tokens)
    {
        ProgressCommand.Make(progress);
        Do("open PopupSystemsChangeGem", "wait 0.3", "expect scrap/btnBuy", $"expect research/{research}", $"expect tokens/{tokens}");
    }

    /// <summary>
    /// The link shows the condition in short, and a tap on its lock has to answer with the full
    /// sentence. The drag moves the shop page before that tap.
    /// </summary>
    [Fact]
    public void AlliesAreSoldOnceTheyCanFight() =>
        Do("progress 1 6", "tap tabShop", "wait 0.6", "expect linkAllies/lblCondition Stage 13", "drag 540 1500 540 1200", "wait 2",
            "tap linkAllies/lockObj", "wait 0.4", "expect lblContent Opens after stage 13");

    /// <summary>
    /// The gems fall to 99 with the question already open, so the price has to be checked again at
    /// the yes. The 99 stay and no scrap comes.
    /// </summary>
    [Fact]
    public void GemsThatWentDuringTheQuestionBuyNothing()
    {
        Do("open PopupSystemsChangeGem", "wait 0.3", "tap scrap/btnBuy#2", "wait 0.3");
        Player.diamond = 99;
        Do("tap btnYes", "wait 0.3", "expect PopupSystemsNoGem");
        Assert.Equal((99, 0), (Player.diamond, Player.scrap));
    }

    /// <summary>
    /// The purchase is cut short, so no case is open yet. The next start opens the five, and the
    /// start after that adds none.
    /// </summary>
    [Fact]
    public void CasesForMoneyAreOpenedOnceEvenIfTheGameWasKilled()
    {
        ProgressCommand.Make("2 1");
        Do("shop interrupted");
        Buy(2014);
        Assert.Equal(0, Opened());
        Restart();
        Play(0.5);
        Assert.Equal((5, 5), (Opened(), AfterRestart(Opened)));

        static int Opened() => ZombieSaveGameManager.instance._treasureSaveData.progressOpen;
    }

    [Fact]
    public void RentedUpgradesRestBehindTheResult()
    {
        Do("store auto.update.time.hero.0 300", "stage 4 7 1:40", "wait 3");
        AutoUpgradeHeroManager.instance!.UpdateData(0, ads: true);
        Play(2);
        GamePopupInGameController.instance!.ShowPopupWin();
        Play(1);
        // With this much money it is not the price that keeps the hero from being upgraded.
        Player.money = 1e9;
        var before = (AutoUpdateDBAssetData.GetTimeAutoUpgrade(0), Profile.listMainHeroesDB[1].level);
        Play(5);
        // A few of the 300 seconds are gone, which proves that the rental ran during the fight.
        // Otherwise the comparison below would hold for one that had not begun.
        Assert.InRange(before.Item1, 296, 299);
        Assert.Equal(before, (AutoUpdateDBAssetData.GetTimeAutoUpgrade(0), Profile.listMainHeroesDB[1].level));
    }

    /// <summary>
    /// Index 0 is hero 1. He and heroes 10 and 11 are in no pack, yet 10 and 11 are tried like the
    /// others.
    /// </summary>
    [Fact]
    public void EveryHeroCanBeTriedAndIsSoldOnlyInAPackThatHoldsHim()
    {
        ProgressCommand.Make("2 1");
        Assert.Equal([null, 37, 34, 36, 3002, 3003, 3006, 3013, 3011, null, null],
            Enumerable.Range(1, 11).Select(hero => Newcomers.PackOf(hero)?.packID));
        for (int hero = 2; hero <= 11; hero++)
        {
            Game.trialTestHero = hero;
            Do("scene TrialScene", "wait 4");
            Assert.Equal(hero, CastleIngameController.instance!.listMainHero.Single()._mainHeroController!.CurHero!.charID);
        }
        // Ten trials later the save still holds hero 1 alone.
        Assert.Equal([1], AfterRestart(() => Profile.listMainHeroesDB.Keys));
    }
}
