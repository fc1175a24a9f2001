/*
 * Pins down the exact text that OstrelHelper makes of amounts, countdowns and prices. The tables
 * put values just on and beside the points where the unit or the layout changes, and the last test
 * repeats a few formats under a culture with a decimal comma.
 */
namespace Grimhold.Tests;

public class NumberFormatTests() : GameTest(boot: false)
{
    /// <summary>
    /// The unit is chosen before rounding: 999999 is still thousands, and 999.999 rounds to 1000K.
    /// Beyond billions the exponent stays at 12, so 2.5e14 is 250e+12. Negative amounts change unit
    /// only past the limit: -1000 stays plain, -1500 is -1.5K.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999.5, "999.5")]
    [InlineData(1000, "1K")]
    [InlineData(1500, "1.5K")]
    [InlineData(999999, "1000K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(2e9, "2B")]
    [InlineData(1.5e12, "1.50e+12")]
    [InlineData(2.5e14, "250e+12")]
    [InlineData(9.996e14, "1000e+12")]
    [InlineData(4.4e11, "440B")]
    [InlineData(-1000, "-1000")]
    [InlineData(-1500, "-1.5K")]
    [InlineData(-1e6, "-1000K")]
    [InlineData(-4.2e13, "-42.0e+12")]
    [InlineData(double.NaN, "NaN")]
    public void Amounts(double amount, string text) => Assert.Equal(text, OstrelHelper.FormatGameMoney(amount));

    [Theory]
    [InlineData(5, "5.00")]
    [InlineData(50, "50.0")]
    [InlineData(500, "500")]
    [InlineData(1500, "1.5K")]
    [InlineData(-1500, "-1.50e+3")]
    public void AmountsInThreeDigits(double amount, string text) => Assert.Equal(text, OstrelHelper.FormatRandomNumber(amount));

    /// <summary>
    /// The first format lets the hours run past 24. The season format turns at exactly 86400
    /// seconds to days, hours and minutes: 100000 is 1 day, 3 hours, 46 minutes, and the 40 seconds
    /// are dropped.
    /// </summary>
    [Theory]
    [InlineData(5, "05", "05")]
    [InlineData(65, "01:05", "01:05")]
    [InlineData(3600, "01:00:00", "01:00:00")]
    [InlineData(86399, "23:59:59", "23:59:59")]
    [InlineData(86400, "24:00:00", "1d 00:00")]
    [InlineData(100000, "27:46:40", "1d 03:46")]
    public void Countdowns(int seconds, string text, string season)
    {
        Assert.Equal(text, OstrelHelper.ForMatTimeCounter(seconds));
        Assert.Equal(season, OstrelHelper.ForMatTimeCounterPVPSeason(seconds));
    }

    [Fact]
    public void WholeMinutes() => Assert.Equal(("0 min", "1 min"), (OstrelHelper.FormatMinutes(59), OstrelHelper.FormatMinutes(119)));

    [Fact]
    public void NumbersReadTheSameInEveryCulture()
    {
        var before = System.Globalization.CultureInfo.CurrentCulture;
        System.Globalization.CultureInfo.CurrentCulture = new("de-DE") { NumberFormat = { NumberDecimalSeparator = "," } };
        try
        {
            Assert.Equal("1.5K", OstrelHelper.FormatNumber(1500));
            Assert.Equal("4.99", OstrelHelper.FormatRealMoney(4.99));
            // The expected revenue is 4.99 × 0.63, unrounded.
            Assert.Equal("3.1437", OstrelHelper.GetAppsflyerRevenue(4.99m));
        }
        finally { System.Globalization.CultureInfo.CurrentCulture = before; }
    }
}
