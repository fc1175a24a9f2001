using System.Globalization;

namespace Grimhold;

public static partial class QuorlClientUtil
{
    /// <summary>"4.99 USD", but "1,000 USD".</summary>
    public static string formatMoney(decimal money, string code) =>
        $"{money.ToString(money < 1000 ? "#,##0.00" : "#,###.#", CultureInfo.InvariantCulture)} {code}";
}
