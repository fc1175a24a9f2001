/*
 * Checks that a payment takes all its prices or nothing, from the balance of the right currency,
 * and that the new balance reaches both the save and the widgets. The tests set balances on the
 * shared Player, pay through Wallet and let a frame pass before they read the stored values or a
 * label.
 */
namespace Grimhold.Tests;

public class WalletTests : AppTest
{
    const CurrencySpendSource For = CurrencySpendSource.Other;

    /// <summary>
    /// A property, so that the stored row is asked for anew at each use, after the payment has been
    /// made.
    /// </summary>
    static PlayerDataModel Stored => Save.GetSavePlayerDataModel();

    static T Widget<T>(string template) where T : Component =>
        Templates.Get(template).Copy(Scene.Add(Canvas.Make("canvas"))).GetBelow<T>()!;

    [Fact]
    public void EveryCurrencyPaysFromItsOwnBalanceAndSaves()
    {
        (Currency Currency, Func<double> Stored)[] all =
        [
            (Currency.Coins, () => Stored.money), (Currency.Gems, () => Stored.diamond), (Currency.Scrap, () => Stored.scrap),
            (Currency.ResearchPoints, () => Stored.reSearchPoint), (Currency.Tokens, () => Stored.token),
            (Currency.VipTokens, () => Stored.goldenStar),
            (Currency.Stamina, () => Stored.stamina), (Currency.PvpEnergy, () => Stored.pvpEnergy),
            (Currency.PvpPoints, () => Stored.pvpPoint),
            (Currency.BossTickets, () => BossTicketDBAssetData.GetBossTicket()), (Currency.BossPoints, BossPointDBAssetData.GetBossPoint),
        ];
        Player.money = Player.scrap = Player.reSearchPoint = Player.token = 50;
        Player.diamond = Player.goldenStar = Player.stamina = Player.pvpEnergy = Player.pvpPoint = 50;
        BossTicketDBAssetData.SetBossTicket(50);
        BossPointDBAssetData.SetBossPoint(50);
        // Each balance starts at 50 and pays 20, so 30 must be left. A payment charged to another
        // currency would leave this one at 50.
        foreach (var (currency, stored) in all)
        {
            Assert.False(currency.Icon.IsMissing);
            Assert.True(Wallet.TryPay(new Price(currency, 20), For));
            Frame();
            Assert.Equal((30, 30), (currency.Balance, stored()));
            // The whole balance may be spent, 30 of 30, but not one more.
            Assert.Equal((true, false), (Wallet.CanPay(new Price(currency, 30)), Wallet.CanPay(new Price(currency, 31))));
        }
    }

    /// <summary>
    /// The purse holds 100 coins and 10 gems. With 11 gems asked, the coins alone would do, yet
    /// they must stay too, so all prices have to be checked before the first is taken. A negative
    /// price or NaN counts as one that can't be paid. A refusal text brings a plain alert in place
    /// of the popup for the missing currency.
    /// </summary>
    [Theory]
    [InlineData(101, 5, null, "PopupSystemsNoCoins")]
    [InlineData(100, 11, null, "PopupSystemsNoGem")]
    [InlineData(100, 11, "alert_no_cash_unlock", "PopupSystemsAlert")]
    [InlineData(-5, 0, null, "PopupSystemsNoCoins")]
    [InlineData(0, double.NaN, null, "PopupSystemsNoGem")]
    public void WhoCannotPayAllPaysNothingAndIsToldWhy(double coins, double gems, string? refusal, string alert)
    {
        (Player.money, Player.diamond) = (100, 10);
        Assert.False(Wallet.TryPay([Price.Coins(coins), Price.Gems(gems)], For, refusal));
        Assert.Equal((100, 10, alert), (Player.money, Player.diamond, OpenPopups()));
    }

    [Fact]
    public void PricesInOneCurrencyAddUpAndOnlySomeHaveFractions()
    {
        (Player.money, Player.scrap) = (10, 10);
        // Either price alone is covered by 10, but together they make 12.
        Assert.False(Wallet.CanPay(Price.Coins(6), Price.Coins(6)));
        // Ten coins cover 10.9, as their fraction doesn't count; for scrap it does.
        Assert.True(Wallet.CanPay(Price.Coins(10.9)));
        Assert.False(Wallet.CanPay(Price.Scrap(10.9)));
    }

    [Fact]
    public void TopBarAndPricesFollowByThemselves()
    {
        Player.diamond = 30;
        var (gems, price) = (Widget<PlayerController>("TopBar").currencies.First(pill => pill.money == Currency.Gems),
            Widget<PriceUI>("Price"));
        price.Show(Price.Gems(20));
        Assert.Equal(("30", Color.White), (gems.lblAmount.Text, price.lblAmount.Tint));

        // Leaves 10 gems, less than the price of 20, so the price must lose its white tint without
        // another Show.
        Wallet.TryPay(Price.Gems(20), For);
        Frame();
        Assert.Equal("10", gems.lblAmount.Text);
        Assert.NotEqual(Color.White, price.lblAmount.Tint);

        // While switched off the price misses the change to 25 gems. No frame passes between
        // switching it on and the check, so it has to catch up at once.
        price.Node.IsOn = false;
        Player.IncreaseDiamond(15, CurrencySource.Other);
        Frame();
        price.Node.IsOn = true;
        Assert.Equal(("25", Color.White, 25), (gems.lblAmount.Text, price.lblAmount.Tint, Stored.diamond));
    }
}
