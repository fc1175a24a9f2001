/*
 * Checks how PlayerDataModel changes its balances, what it reports and what it counts for life.
 * Each case in Changes names a balance by its property, which the theory sets by reflection before
 * it runs the change and compares the balance and the recorded events. The last test makes several
 * changes in a row and reads the lifetime counters after a restart.
 */
namespace Grimhold.Tests;

public class CurrencyTest : SaveTest
{
    /// <summary>
    /// xUnit creates the class anew for each case, so no case sees the balance another one left.
    /// </summary>
    readonly PlayerDataModel player = new();

    const CurrencySource From = CurrencySource.EndCampaign;
    const CurrencySpendSource For = CurrencySpendSource.UpgradeHero;

    /// <summary>The cases: the balance at first, what happens, the balance then, and the report.</summary>
    public static readonly TheoryData<string, double, Action<PlayerDataModel>, double, string> Changes = new()
    {
        { "money", 10, p => p.IncreaseMoney(2.5, From), 12.5, "earn_gold source=EndCampaign amount=2.5" },
        { "money", 10, p => p.DecreaseMoney(2.7, For), 8, "spend_gold source=UpgradeHero amount=2.7" },
        { "money", 10, p => p.DecreaseMoney(25, For), 0, "spend_gold source=UpgradeHero amount=25" },
        { "money", 10, p => p.IncreaseMoney(-25, From), 0, "" },
        { "money", 10, p => p.IncreaseMoney(double.NaN, From), 10, "" },
        { "money", double.MaxValue, p => p.IncreaseMoney(double.MaxValue, From), double.MaxValue,
            "earn_gold source=EndCampaign amount=1.7976931348623157E+308" },
        { "diamond", 10, p => p.IncreaseDiamond(5, From), 15, "earn_cash source=EndCampaign amount=5" },
        { "diamond", 10, p => p.IncreaseDiamond(-5, From), 15, "" },
        { "diamond", 10, p => p.IncreaseDiamond(int.MaxValue, From), int.MaxValue, "earn_cash source=EndCampaign amount=2147483647" },
        { "diamond", 10, p => p.DecreaseDiamond(-5, For), 5, "" },
        { "diamond", 10, p => p.DecreaseDiamond(int.MinValue, For), 0, "" },
        { "token", 10, p => p.IncreaseToken(5, From), 15, "earn_token source=EndCampaign amount=5" },
        { "token", 10, p => p.DecreaseToken(15, For), 0, "spend_token source=UpgradeHero amount=15" },
        { "reSearchPoint", 10, p => p.IncreaseReSearchPoint(5, From), 15, "earn_RP source=EndCampaign amount=5" },
        { "reSearchPoint", 10, p => p.DecreaseReSearchPoint(0.5, For), 9.5, "spend_RP source=UpgradeHero amount=0.5" },
        { "scrap", 10, p => p.IncreaseScrap(5, From), 15, "earn_scrap source=EndCampaign amount=5" },
        { "scrap", 10, p => p.DecreaseScrap(5, For), 5, "spend_scrap source=UpgradeHero amount=5" },
        { "goldenStar", 10, p => p.IncreaseVipToken(int.MaxValue, From), int.MaxValue,
            "earn_holy_balm source=EndCampaign amount=2147483647" },
        { "goldenStar", 10, p => p.DecreaseVipToken(11, For), 0, "spend_holy_balm source=UpgradeHero amount=11" },
        { "stamina", 90, p => p.IncreaseStamina(20, CurrencyDestination.Others), 110, "" },
        { "stamina", 90, p => p.IncreaseStamina(1L << 32, CurrencyDestination.Others), int.MaxValue, "" },
        { "stamina", 90, p => p.DecreaseStamina(long.MinValue, CurrencyDestination.Others), int.MaxValue, "" },
        { "stamina", 90, p => p.DecreaseStamina(long.MaxValue, CurrencyDestination.Others), 0, "" },
        { "pvpEnergy", 10, p => p.IncreasePvpEnergy(5, From), 15, "" },
        { "pvpEnergy", 10, p => p.DecreasePvpEnergy(15, For), 0, "" },
        { "pvpPoint", 10, p => p.IncreasePvpPoint(-15, From), 0, "" },
        { "pvpPoint", 10, p => p.DecreasePvpPoint(int.MinValue, For), int.MaxValue, "" },
    };

    /// <summary>
    /// Sums stop at 0 and at the type's maximum, and NaN changes nothing. For gems the sign of the
    /// amount is ignored: adding -5 to 10 gives 15, and spending -5 leaves 5. Coins and PvP points
    /// heed it. Spending 2.7 of 10 coins leaves 8, as only whole coins are taken, while research
    /// points keep the fraction. The cases hold delegates, which xUnit can't serialize, hence no
    /// enumeration at discovery.
    /// </summary>
    [Theory, MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void BalancesStayWithinTheirLimitsAndGainsAndSpendsAreReported(string balance, double first, Action<PlayerDataModel> change,
        double then, string report)
    {
        var column = typeof(PlayerDataModel).GetProperty(balance)!;
        // The table holds each first balance as a double, but SetValue needs the property's own
        // type. An int survives the way there and back exactly.
        column.SetValue(player, Convert.ChangeType(first, column.PropertyType));
        var reports = EventRecord.Keep();
        change(player);
        Assert.Equal(then, Convert.ToDouble(column.GetValue(player)));
        // An empty report means that no event may be sent. Otherwise the amount is the one asked
        // for: spending 25 of 10 coins reports 25, not 10.
        Assert.Equal(report, string.Join(", ", reports.Lines));
    }

    [Fact]
    public void GemsCoinsAndTokensAreCountedForLife()
    {
        // The sum of 4e12 + 1 is beyond an int and finer than a float can hold, so a counter of
        // either kind would fail below.
        player.IncreaseMoney(4e12, From);
        player.IncreaseMoney(1, From);
        player.DecreaseMoney(2.7, For);
        player.IncreaseDiamond(-5, From);
        player.IncreaseDiamond(int.MaxValue, From);
        player.DecreaseDiamond(3, For);
        player.IncreaseToken(7, From);
        player.IncreaseToken(-2, From);
        Frame();
        World.Restart();
        // The gems gained would pass int.MaxValue by 5, and their counter stops there.
        Assert.Equal((int.MaxValue, 3), (Prefs.GetInt("totalDiamond"), Prefs.GetInt("diamondUsed")));
        // Of the 2.7 coins spent, 2 are counted, in line with what the balance loses.
        Assert.Equal((4e12 + 1, 2), (PlayerDataModel.CoinsCounted("totalCoins"), PlayerDataModel.CoinsCounted("totalCoinsUsed")));
        // Unlike with gems, a negative amount lowers the tokens' count: 7 - 2 = 5.
        Assert.Equal(5, EndlessManager.GetInstance().endlessDBModel.totalToken);
    }
}
