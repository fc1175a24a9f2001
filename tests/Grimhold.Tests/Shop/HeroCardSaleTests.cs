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
        ZombieSaveGameManager.instance.AddHeroCard(-CardExchange.Pool, 0);
        Do("tap tabHeroes", "wait 0.6", "tap btnCardExchange", "wait 0.4", "tap btnSalePage", "wait 0.1");
    }

    [Fact]
    public void Twenty_are_sold_in_a_period_and_the_last_lot_comes_whole()
    {
        Open(gems: 2000);
        Do("expect lblRemainCard 0/20", "tap btnEleven#1");
        for (int i = 0; i < 9; i++) Do("tap btnOne#2");
        Assert.Equal((1050, 20, 19), Holdings);
        Do("tap btnEleven#2", "expect lblRemainCard 20/20", "expect lblPool 31", "tap btnOne#1", "wait 0.3");
        Assert.StartsWith("Sold out. New cards in <color=yellow>01:59:", Scene.Single<AlertController>()!.lblContent.Text);
        Assert.Equal((550, 31, 20), AfterRestart(() => Holdings));
    }

    [Fact]
    public void Too_few_gems_buy_neither_cards_nor_other_heroes()
    {
        Open(gems: 49);
        var heroes = Heroes;
        foreach (var button in new[] { "btnOne#1", "btnEleven#2", "btnReroll" }) Do($"tap {button}", "wait 0.3", "expect PopupSystemsNoGem", "key back", "wait 0.4");
        Assert.Equal(((49, 0, 0), heroes), (Holdings, Heroes));
    }

    [Fact]
    public void A_reroll_keeps_the_count_and_the_end_of_the_period_clears_it()
    {
        Open(gems: 150);
        Do("tap btnOne#1");
        Pass(TimeSpan.FromHours(1));
        var before = Heroes;
        Do("tap btnReroll");
        Assert.Equal((0, 1, 1), Holdings);
        Assert.True(Heroes is var (first, second) && first != second && first != before.Item1);

        Pass(TimeSpan.FromMinutes(119));
        Do("expect lblRemainCard 1/20");
        Pass(TimeSpan.FromMinutes(1));
        Do("expect lblRemainCard 0/20");
        Pass(TimeSpan.FromDays(-3));
        Assert.InRange((Sale.Time.End - Clock.Now).TotalSeconds, 7190, 7200);
    }

    [Fact]
    public void A_single_hero_stands_in_both_places_and_no_reroll_is_sold()
    {
        Open(gems: 100, squad: "1");
        Assert.Equal(((1, 1), false), (Heroes, Widget("btnReroll").Get<Button>()!.IsInteractable));
    }
}
