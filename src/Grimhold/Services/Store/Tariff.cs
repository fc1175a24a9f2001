using System.Globalization;

namespace Grimhold;

/// <summary>A product of the store as the game knows it: a pack of the catalogue, or one or five of a case.</summary>
public sealed class Tariff(int id, string name, double money, string productID, double gameMoney = 0, int diamond = 0)
{
    /// <summary>A case is sold under its id plus one of these.</summary>
    public const int OneCase = 1000, FiveCases = 2000;
    public const int WeekSubscription = 10000, MonthSubscription = 10001;

    /// <summary>The id of the pack, or that of the case plus one of the numbers above.</summary>
    public readonly int _id = id;
    /// <summary>The term of the product's name.</summary>
    public readonly string _name = name;
    /// <summary>The price in dollars, as the catalogue has it.</summary>
    public readonly double _money = money;
    public readonly string _productID = productID;
    /// <summary>The coins in the pack, and its gems.</summary>
    public readonly double _gameMoney = gameMoney;
    public readonly int _diamond = diamond;

    /// <summary>The price that the store has told, and its currency; empty until it has.</summary>
    public string realPrice = "", isoCurrencyCode = "";
    public decimal storePrice;

    public bool IsSubscription => _id is WeekSubscription or MonthSubscription;

    /// <summary>The days for which a subscription is paid.</summary>
    public static int DaysOf(int subscription) => subscription == WeekSubscription ? 7 : 30;

    /// <summary>The price as every buy button says it.</summary>
    public string PriceText => realPrice.Length > 0 ? realPrice : "$" + _money.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>The price that the product would have without a discount of so many percent.</summary>
    public string PriceTextBefore(float percent) => realPrice.Length > 0
        ? QuorlClientUtil.formatMoney(storePrice * 100 / (100 - (decimal)percent), isoCurrencyCode)
        : "$" + OstrelHelper.FormatRealMoney(_money * 100 / (100 - percent));
}
