/*
 * Plays the chests of the shop: bought ones, the free ones of each day and the one of the lesson.
 * The constructor opens the page for each test, and time is moved by setting the clock and
 * visiting the page again. Most results are read after a restart or from saved counters.
 */
namespace Grimhold.Tests;

public class LootBoxTests : GameTest
{
    /// <summary>
    /// A chest that was never opened may have no row and counts as 0.
    /// </summary>
    static int Opened(int id) => LootBoxManager.GetInstance().listLootBoxDBModel.GetValueOrDefault(id)?.numbOpen ?? 0;

    public LootBoxTests() => Do("progress 7 5", "tap tabShop", "wait 0.6", "tap btnChests", "wait 0.1");

    void CloseShow() => Do("wait 0.3", "key back", "wait 0.4");

    void LookAgainAfter(double seconds)
    {
        // Leaving the page and coming back makes it look at the new time.
        Clock.Set(Clock.Now.AddSeconds(seconds));
        Do("tap btnOffers", "tap btnChests", "wait 1.1");
    }

    [Theory]
    [InlineData("tap btnX5#2")]
    [InlineData("tap btnInfo#2", "wait 0.5", "tap PopupLootBoxInfo/btnX5")]
    public void GemsAreTakenAfterAQuestionAndAllFiveAreDrawnBeforeTheShow(params string[] way)
    {
        // Five openings cost 280 gems, which leaves 20.
        Player.diamond = 300;
        Do([.. way, "wait 0.4"]);
        Assert.Equal(300, Player.diamond);
        Do("tap btnYes");
        Assert.Equal((20, 5), AfterRestart(() => (Player.diamond, Opened(2))));
    }

    [Fact]
    public void CoinsAreTakenAtOnceOrNotAtAll()
    {
        // One coin less than two openings cost: the first is paid, and what is left doesn't even
        // cover one, let alone five.
        Player.money = LootBoxes.PriceOf(LootBoxManager.GetInstance().GetTreaSureModelWithID(1)!, 1).Amount * 2 - 1;
        Do("tap btnX1#1");
        CloseShow();
        Do("tap btnX5#1");
        Assert.Equal((1, 1), (Opened(1), Prefs.GetInt("open_lootBox_1")));
    }

    [Fact]
    public void FiveFreeChestsComeFiveMinutesApartAndAgainTomorrow()
    {
        for (int i = 0; i < 5; i++)
        {
            Do("tap btnFree#1");
            CloseShow();
            // With the waits of CloseShow and LookAgainAfter about 298 seconds have passed, just
            // short of five minutes. The three seconds below go past them.
            LookAgainAfter(296);
            Assert.False(FreeBox.Coins.IsReady);
            Do("wait 3");
        }
        Do("expect lblNoMore");
        Assert.Equal((5, 0, 0), (Opened(1), Opened(2), Player.coinLootBox));
        LookAgainAfter(24 * 3600);
        Do("expect not lblNoMore", "expect btnFree#2");
    }

    [Fact]
    public void AFreeChestIsSpentAsItOpensAndAClockSetBackAddsNoWait()
    {
        Do("tap btnFree#1");
        CloseShow();
        LookAgainAfter(-3 * 3600);
        // Three hours back must not lengthen the wait to more than three hours; it starts over at
        // five minutes at most.
        Do("wait until lootBoxObj/lblTime Free: 04:57");
        Assert.Equal((4, 1), AfterRestart(() => (Player.coinLootBox, Opened(1))));
    }

    [Fact]
    public void TheChestOfTheLessonHoldsTheFirstAllyAndCostsNoFreeOne()
    {
        Do("store lesson.TutorialTreasure 0", "scene HomeScene2", "wait 1", "tap tabShop", "wait until TutorialTreasure", "wait 2",
            "tap btnChests", "wait 0.2", "tap btnFree#1");
        Restart();
        // Single also fails if a second ally came. All five free chests are still there, so the
        // lesson's chest wasn't counted among them.
        Assert.Equal((1, 5), (Profile.listAllyHeroesDB.Values.Single().charID, Player.coinLootBox));
        Do("scene HomeScene2", "greet", "tap tabShop", "wait 2", "expect not TutorialTreasure");
    }
}
