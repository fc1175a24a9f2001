/*
 * Plays the sale of hero cards through its page: lots of one and of eleven, the limit of 20 a
 * period, the paid reroll and the change of period. Each test begins with Open, which fixes the
 * random seed, the squad and the gems, empties the card pool and goes to the page. Holdings and
 * Heroes then read the outcome of taps and of jumps of the clock.
 */
namespace Grimhold.Tests;

public class HeroCardSaleTests : ShopTest
{
    static HeroCardSale Sale => HeroCardSale.GetInstance();
    static (int Gems, int Cards, int Bought) Holdings => (Player.diamond, CardExchange.Pool, Sale.Bought);
    static (int, int) Heroes => (Sale.HeroAt(0)!.charID, Sale.HeroAt(1)!.charID);

    void Open(int gems, string squad = "1 2 3 4")
    {
        Do("seed 1", $"progress 4 6 {squad}");
        Player.diamond = gems;
        // Takes the whole pool away, so that the card counts in Holdings begin at 0.
        ZombieSaveGameManager.instance.AddHeroCard(-CardExchange.Pool, 0);
        Do("tap tabHeroes", "wait 0.6", "tap btnCardExchange", "wait 0.4", "tap btnSalePage", "wait 0.1");
    }

    [Fact]
    public void TwentyAreSoldInAPeriodAndTheLastLotComesWhole()
    {
        Open(gems: 400);
        Do("expect lblRemainCard 0/20", "tap btnEleven#1", "wait 0.4", "expect lblContent Buy this for 100 gems?",
            "tap btnYes", "wait 0.4");
        for (int i = 0; i < 9; i++) Do("tap btnOne#2");
        // 400 - 100 - 9 x 10 gems leaves 210. The lot of eleven counts as 10 towards the limit, so
        // 11 + 9 = 20 cards make 19 bought.
        Assert.Equal((210, 20, 19), Holdings);
        // One is left of the 20, yet the lot brings all its 11 cards (20 + 11 = 31), and the count
        // stops at 20.
        Do("tap btnEleven#2", "wait 0.4", "tap btnYes", "wait 0.4", "expect lblRemainCard 20/20", "expect lblPool 31", "tap btnOne#1",
            "wait 0.3");
        Assert.False(Widget("btnReroll").Get<Button>()!.IsInteractable); // other heroes would bring no card either
        Assert.StartsWith("Sold out. New cards in <color=yellow>01:59:", Scene.Single<AlertController>()!.lblContent.Text);
        Assert.Equal((110, 31, 20), AfterRestart(() => Holdings));
    }

    [Fact]
    public void TooFewGemsBuyNeitherCardsNorOtherHeroes()
    {
        // One gem short of a single card, which costs 10.
        Open(gems: 9);
        var heroes = Heroes;
        foreach (var button in new[] { "btnOne#1", "btnEleven#2", "btnReroll" })
            Do($"tap {button}", "wait 0.3", "expect PopupSystemsNoGem", "key back", "wait 0.4");
        Assert.Equal(((9, 0, 0), heroes), (Holdings, Heroes));
    }

    [Fact]
    public void ARerollKeepsTheCountAndTheEndOfThePeriodClearsIt()
    {
        Open(gems: 110);
        Do("tap btnOne#1");
        Pass(TimeSpan.FromHours(1));
        var before = Heroes;
        Do("tap btnReroll", "wait 0.4", "key back", "wait 0.4");
        // Leaving the question costs nothing: the 10 gems that are gone paid for the card.
        Assert.Equal((100, before), (Player.diamond, Heroes));
        Do("tap btnReroll", "wait 0.4", "tap btnYes", "wait 0.4");
        Assert.Equal((0, 1, 1), Holdings);
        Assert.True(Heroes is var (first, second) && first != second && first != before.Item1);

        // The reroll, an hour into the period, has begun a new one of two hours: the count
        // outlives the end of the first and goes after 120 minutes.
        Pass(TimeSpan.FromMinutes(119));
        Do("expect lblRemainCard 1/20");
        Pass(TimeSpan.FromMinutes(1));
        Do("expect lblRemainCard 0/20");
        Pass(TimeSpan.FromDays(-3));
        // With the clock set back three days, the period still ends within two hours of now and
        // not three days later.
        Assert.InRange((Sale.Time.End - Clock.Now).TotalSeconds, 7190, 7200);
    }

    [Fact]
    public void HeroesWhoCameWhileThePlayerThoughtAboutOthersStay()
    {
        // Enough for the reroll's 100 gems, so a lack of gems cannot be what stops it.
        Open(gems: 150);
        Do("tap btnReroll", "wait 0.4");
        Pass(TimeSpan.FromHours(2));
        var heroes = Heroes;
        Do("tap btnYes", "wait 0.4");
        Assert.Equal((150, heroes), (Player.diamond, Heroes));
    }

    [Fact]
    public void ASingleHeroIsOfferedOnceAndNoRerollIsSold()
    {
        // With one hero to draw from, both places hold hero 1, but one button is shown.
        Open(gems: 100, squad: "1");
        Do("expect btnOne", "expect not btnOne#2");
        Assert.Equal(((1, 1), false), (Heroes, Widget("btnReroll").Get<Button>()!.IsInteractable));
    }
}
