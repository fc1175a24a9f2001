/*
 * Tests the city tax page through its buttons, on a clock that the tests move themselves. The
 * constructor empties the purse and opens the page with twenty minutes of tax already waiting.
 * Most tests then call ComeBackAfter, which closes the page, shifts the clock and opens it again,
 * and next tap a claim or a pack and compare the purse with rate times minutes. Where AfterRestart
 * or Restart is used, the sum must also have reached the save. Coin sums rest on 39 * 1.25 = 48.75
 * a minute for the first city and 320 * 1.25 = 400 for the second.
 */
namespace Grimhold.Tests;

/// <summary>
/// With three stars everywhere the first city pays 125 % of 39 coins, 9 scrap and 12 points a minute, the second of 320 coins.
/// </summary>
public class TaxTests : GameTest
{
    /// <summary>
    /// Looked up anew at each use, so that after a restart the tests see the cities as they were
    /// loaded and not a list kept from before.
    /// </summary>
    static List<TaxCity> Cities => CityTaxManager.GetInstance().Cities;
    static (double, double, double) Purse => (Player.money, Player.scrap, Player.reSearchPoint);

    /// <summary>
    /// xUnit builds the class anew for each case, so each one begins with an empty purse. Without
    /// the zeroes the tests could not compare the purse with the bare tax.
    /// </summary>
    public TaxTests()
    {
        Do("clock 2026-03-05 01:00", "progress 7 5");
        Player.money = Player.scrap = Player.reSearchPoint = Player.diamond = 0;
        MaxMediationHelper.PaysAtOnce = true;
        Do("tap \"City tax\"", "wait 0.45");
    }

    /// <summary>Closes the popup, and opens it again so many minutes later.</summary>
    void ComeBackAfter(double minutes)
    {
        // The page must be closed before the clock moves and shown after it, for the tests want
        // the minutes as they are counted on opening.
        Do("wait 0.5");
        PopupManager.Instance.CloseAll();
        GamePopupController.instance!.CloseAll();
        Do("wait 0.3");
        Clock.Set(Clock.Now.AddMinutes(minutes));
        GamePopupController.instance!.ShowPopupCityTax();
        Do("wait 0.3");
    }

    /// <summary>
    /// The twenty minutes of the start are added to the time away: 20 + 25.9 pays 45 whole minutes,
    /// which is 2193 coins of 2193.75, while 20 + 101 is cut to 120.
    /// </summary>
    [Theory]
    [InlineData(25.9, 45)] // it began with twenty
    [InlineData(101, 120)]
    [InlineData(60 * 24 * 3650, 120)]
    public void WholeMinutesArePaidUpToTwoHours(double away, int minutes)
    {
        ComeBackAfter(away);
        Do("tap btnClaim");
        Assert.Equal((Math.Floor(48.75 * minutes), Math.Floor(11.25 * minutes), 15 * minutes), AfterRestart(() => Purse));
        Assert.Equal(0, Cities[0].Minutes);
    }

    /// <summary>A city that nobody had paged to paid nothing, and a pack of five times all taxes held those of the others.</summary>
    [Fact]
    public void CitiesThatWereWonCallAndPayAsSoonAsThePageOpens()
    {
        // This is a function and not a number, so each call counts again what waits behind the
        // button.
        Func<int> calling = Waiting.Behind("CityTax");
        Do("stage 9 10 1:300:8 2:300:8", "win", "wait until btnNextStage");
        Restart();
        Do("scene HomeScene2", "wait 1");
        // Read before the page is opened: the third city already calls, but holds no minutes.
        // Opening the page gives it its first twenty, and the fourth, still locked, stays at 0.
        Assert.Equal((3, 0), (calling(), Cities[2].Minutes));
        Do("tap \"City tax\"", "wait 0.45");
        Assert.Equal([20, 20, 20, 0], Cities.Take(4).Select(city => city.Minutes));
        Cities.ForEach(TaxClaims.TakeGift);
        Assert.Equal(0, calling());
    }

    [Fact]
    public void ThePageOpensAtTheCityWhoseGiftWaits()
    {
        // With the first gift gone only the second city can be the one whose gift is taken by the
        // tap below, as nobody pages to it.
        TaxClaims.TakeGift(Cities[0]);
        ComeBackAfter(1);
        Do("tap btnClaimDaily");
        Assert.False(Cities[1].HasGift);
    }

    [Fact]
    public void AClockSetToAndFroAndALockedCityPayNothing()
    {
        // Going back 50 minutes neither adds to the 20 * 48.75 = 975 coins nor takes from them.
        // After the claim the clock only returns to where it was, and that must not count as 50
        // minutes earned.
        ComeBackAfter(-50);
        Do("expect amounts/lblCoins 975", "tap btnClaim"); // the twenty minutes with which it began
        ComeBackAfter(50);
        Do("expect amounts/lblCoins 0");
        Assert.False(Widget("btnClaim").Get<Button>()!.CanUse);
        Do("tap btnNext", "tap btnNext", "expect amounts/lblCoins ---", "expect not btnClaimDaily",
            "expect PopupCityTax/imgProgress/text 5/30");
        Assert.False(Widget("btnClaim").Get<Button>()!.CanUse);
    }

    [Fact]
    public void ItGrowsWhileThePlayerWatchesAndThePerkAddsItsPercent()
    {
        // The perk is added to the percent of the stars and not multiplied with it: 1.25 + 0.10 =
        // 1.35. The 90 seconds on the open page make 21.5 minutes, so 1131 coins are paid of
        // 1131.975.
        Perks.GetInstance().Learn(Perks.All.Find(perk => perk.skillType == ReSearchSkillType.CityTax)!); // 10 %
        ComeBackAfter(0);
        Do("expect skillTax/infoObj");
        Clock.Set(Clock.Now.AddSeconds(90));
        Do("tap btnClaim");
        Assert.Equal(Math.Floor(1.35 * 39 * 21.5), Player.money);
    }

    [Fact]
    public void ThreeAdsDoubleAndSixHoursEndTheDay()
    {
        for (int i = 0; i < 3; i++)
        {
            ComeBackAfter(100); // 120 minutes, then 100 twice
            Do("tap btnX2Current");
        }
        // So far 120 + 100 + 100 = 320 minutes were taken, which is below the 360 of six hours, so
        // another 120 can still be claimed. They bring the day to 440; doubling raises the coins
        // but not the minutes counted.
        ComeBackAfter(120);
        Do("expect not btnX2Current");
        Player.vipLevel = 2;
        Do("tap btnX2Vip");
        Assert.Equal(2 * 48.75 * 440, Player.money);
        ComeBackAfter(120);
        // The day's tax is used up, yet the daily gift can still be taken. It brings 6 diamonds
        // and leaves the gift of the second city as the one still counted.
        Do("expect lblMaxTax", "expect not btnClaim", "tap btnClaimDaily");
        Assert.Equal((6, 1), (Player.diamond, CityTaxManager.GetInstance().GetNumbNotifiDaily()));
        // Takes the other gift too. A day later ads, gifts and tax are all back, and the first
        // city is full again: 120 * 48.75 = 5850, shown as 5.85K.
        TaxClaims.TakeGift(Cities[1]);
        ComeBackAfter(24 * 60);
        Do("wait until btnX2Current", "expect btnClaimDaily", "expect amounts/lblCoins 5.85K", "see tax");
    }

    /// <summary>
    /// The plain claim pays 448.75 * 120 = 53850 coins for both cities and the ad doubles that. The
    /// gifts, 6 and 7 diamonds, are the same either way.
    /// </summary>
    [Theory]
    [InlineData("wait 0.3", "btnClaimCash", 1)]
    [InlineData("wait until not PopupAdPicture", "btnClaimAds", 2)]
    public void AllCitiesPayAndGiveAtOnceAndOnlyOnce(string shown, string button, int times)
    {
        ComeBackAfter(100);
        Do("wait 0.2", "tap btnTotal", "wait 0.4", $"tap {button}", "wait 0.3", shown, "wait 0.6", "key back", "wait 0.4");
        Assert.False(Widget("btnClaimCash").Get<Button>()!.CanUse);
        Assert.Equal((times * (48.75 + 400) * 120, 6 + 7, 0),
            AfterRestart(() => (Player.money, Player.diamond, CityTaxManager.GetInstance().GetNumbNotifiDaily())));
    }

    [Fact]
    public void FiveTimesTheTaxComesEvenIfThePurseWasEmptiedMeanwhile()
    {
        // All sums here are those of the second city, at 400 coins a minute.
        Do("tap btnNext");
        ComeBackAfter(100);
        Do("shop interrupted");
        Buy("btnX10Current");
        ComeBackAfter(0);
        // Claims the 120 minutes after the pack was bought. The purchase must still bring five
        // times the full 48000 coins, which with this claim makes six.
        Do("tap btnClaim");
        Restart();
        Assert.Equal(6 * 400 * 120, Player.money);
    }

    /// <summary>Late in the campaign the first city pays in two hours what a battle pays in a second.</summary>
    [Fact]
    public void FiveTimesATaxIsSoldOnlyWhileThatIsWorthItsPrice()
    {
        Do("progress 27 10");
        ComeBackAfter(1);
        // The first city offers no pack at this stage of the campaign. It is claimed, and so is
        // the city eight pages on, so that only the minutes added afterwards count for the packs
        // below.
        Do("expect not btnX10Current", "expect btnClaim", "tap btnClaim", "wait 1", "key back", "wait 0.4");
        for (int i = 0; i < 8; i++) Do("tap btnNext", "wait 0.1");
        Do("tap btnClaim", "wait 1", "key back", "wait 0.4");
        ComeBackAfter(5);
        const string Wait = "expect lblContent Their pockets are still too empty for that. Let them fill up first.";
        // Five minutes are too few: the tap must end in the message and not in a purchase. The
        // pack for all cities refuses in the same way, and after 30 minutes more the purchase
        // opens.
        Do("tap btnX10Current", "wait 0.4", Wait, "expect not PopupPurchase", "key back", "wait 0.4");
        Do("tap btnTotal", "wait 1.2", "tap btnX5Current", "wait 0.4", Wait, "key back", "wait 0.4", "key back", "wait 0.4");
        ComeBackAfter(30);
        Do("tap btnX10Current", "wait 0.4", "expect PopupPurchase");
    }

    [Fact]
    public void FiveGiftsTakeThePlaceOfTheOne()
    {
        // Five gifts of 6 diamonds make 30. The free gift is used up with them, else it would be a
        // sixth.
        Buy("btnX10Daily");
        Assert.Equal((30, false), AfterRestart(() => (Player.diamond, Cities[0].HasGift)));
    }

    /// <summary>Prices grow with the stages, so a city that pays as the one before it is soon worth nothing.</summary>
    [Fact]
    public void EachCityPaysAtLeastTwiceTheTaxOfTheOneBefore()
    {
        // Zip pairs each city with the next, so coins, scrap and points must each at least double
        // at every step, as from 39 to 320 coins.
        var taxes = Cities.ConvertAll(city => city.TaxOf(60));
        Assert.All(taxes.Zip(taxes.Skip(1)), two => Assert.True(
            two.Second.Coins >= 2 * two.First.Coins && two.Second.Scrap >= 2 * two.First.Scrap
                && two.Second.Points >= 2 * two.First.Points));
    }

    /// <summary>
    /// The packs are listed in the order of the stages, and 28 1 gives 43 just as 1 0 does.
    /// </summary>
    [Fact]
    public void EachCityHasItsPack() =>
        Assert.Equal([43, 21, 3002, 3015, 43],
            new StagePlace[] { new(1, 0), new(3, 10), new(4, 1), new(27, 10), new(28, 1) }.Select(CityPackUI.PackOf));
}
