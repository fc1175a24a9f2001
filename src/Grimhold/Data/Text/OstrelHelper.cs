using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Grimhold;

/// <summary>How numbers and times read on labels, and a few small services that many screens share.</summary>
public static partial class OstrelHelper
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    // ----- numbers

    public static string FormatGameMoney(double num) => FormatNumber(num);
    public static string FormatMoney(double money) => FormatNumber(money);

    /// <summary>A number as labels show it: 999.5, 1.5K, 1.23M, 2B, then 1.50e+12.</summary>
    public static string FormatNumber(double num) => new ShortNumber(num).ToString();

    /// <summary>
    /// A number as FormatNumber writes it from 1000 upwards, and in three digits below. No label of the game wants so many.
    /// </summary>
    public static string FormatRandomNumber(double num) => num >= 1000 ? FormatNumber(num) : Sci(num, 3);

    /// <summary>A number in engineering notation, where the exponent is a multiple of three.</summary>
    public static string Sci(double x, int significant)
    {
        Span<char> text = stackalloc char[64];
        TrySci(x, significant, text, out int length);
        return new(text[..length]);
    }

    /// <summary>
    /// Writes a number in engineering notation without making garbage: far down the endless road every hit is such a number.
    /// </summary>
    public static bool TrySci(double x, int significant, Span<char> text, out int length)
    {
        if (!double.IsFinite(x) || x == 0) return x.TryFormat(text, out length, default, culture);
        double size = Math.Abs(x);
        int exponent = (int)Math.Floor(Log10(size) / 3) * 3;
        double mantissa = size * Math.Pow(10, -exponent);
        int decimals = Math.Clamp(significant - 1 - (int)Math.Floor(Log10(mantissa)), 0, 15);
        ReadOnlySpan<char> format = ['F', (char)('0' + decimals / 10), (char)('0' + decimals % 10)];
        if (!Math.CopySign(Math.Round(mantissa, decimals), x).TryFormat(text, out length, format, culture)) return false;
        if (exponent == 0) return true;
        bool fits = exponent.TryFormat(text[length..], out int more, "'e+'0;'e-'0", culture);
        length += more;
        return fits;
    }

    static double Log10(double x) => Math.Log(x) / Math.Log(10);

    /// <summary>A price in real money.</summary>
    public static string FormatRealMoney(double num) => num.ToString("0.##", culture);

    // ----- times

    /// <summary>A time as a clock shows it: 05, 01:05, 25:00:00.</summary>
    public static string ForMatTimeCounter(int seconds) => seconds switch
    {
        < 60 => seconds.ToString("00", culture),
        < 3600 => $"{seconds / 60:D2}:{seconds % 60:D2}",
        _ => $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}"
    };

    /// <summary>A time as all countdowns are written: like a clock, but "12d 04:31" from a day on.</summary>
    public static string ForMatTimeCounterPVPSeason(int seconds) => seconds < 86400
        ? ForMatTimeCounter(seconds)
        : Texts.Format("pvp_season_days", $"{seconds / 86400}", $"{seconds / 3600 % 24:D2}", $"{seconds / 60 % 60:D2}");

    public static string FormatMinutes(int seconds) => Texts.Format("minutes_count", seconds / 60);

    // ----- the rest

    /// <summary>Draws with a chance from 0 to 1.</summary>
    public static bool RandomPercent(float percent) => percent >= Rand.Value;

    /// <summary>Loads one picture of a sheet: "ui+skill_russet_1".</summary>
    public static Sprite? LoadSkillImage(string fullPath) => fullPath.Split('+') is [var sheet, var picture, ..]
        ? Sprites.Get($"{sheet.RemoveRedundantResourceLink()}/{picture}")
        : null;

    /// <summary>The signature of a text. By it the cloud save knows whether a table has changed.</summary>
    public static string GenMacSignature(string text) => Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>What remains of a purchase's price after the store's part, for analytics.</summary>
    public static string GetAppsflyerRevenue(decimal amount) => (amount * 0.63m).ToString(culture);

    public static void Shuffle<T>(IList<T> list)
    {
        for (int i = 0; i < list.Count - 1; i++)
        {
            int other = Rand.Range(i, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
