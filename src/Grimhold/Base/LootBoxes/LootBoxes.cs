using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// The chests of the shop and of prizes. They hold what the cases hold, but need no key and bring no free case nearer. All is
/// paid, drawn and given before anything is shown.
/// </summary>
public static class LootBoxes
{
    const string FirstKey = "lootbox.first";

    /// <summary>Chests of events can only be won.</summary>
    public static bool IsOnSale(TreaSureModel box) => box.x1Gem > 0 || box.x1Coin > 0;

    /// <summary>One, or the bundle. Without a price in gems it costs coins.</summary>
    public static Price PriceOf(TreaSureModel box, int count)
    {
        var (coins, gems) = count == 1 ? (box.x1Coin, box.x1Gem) : (box.x5Coin, box.x5Gem);
        return gems < 1 ? Price.Coins(coins) : Price.Gems(gems);
    }

    public static List<CaseOpening.Prize> Open(TreaSureModel box, int count) => [.. Enumerable.Range(0, count).Select(_ => CaseOpening.Draw(box, byKey: false))];

    /// <summary>Nothing if the player can't pay; he has been told.</summary>
    public static List<CaseOpening.Prize> Buy(TreaSureModel box, int count)
    {
        if (!IsOnSale(box) || !Wallet.TryPay(PriceOf(box, count), CurrencySpendSource.BuyTreasuare)) return [];
        string bought = $"open_lootBox_{box.id}";
        Prefs.SetInt(bought, Prefs.GetInt(bought) + count);
        return Open(box, count);
    }

    public static bool IsFirstOpened => Property.GetInt(FirstKey) == 1;

    /// <summary>The chest of the lesson: once, and the first ally is in it.</summary>
    public static List<CaseOpening.Prize> OpenFirst()
    {
        if (IsFirstOpened) return [];
        Property.SetInt(FirstKey, 1);
        var ally = new Reward(AllyHero, 1, 1);
        return [new(ally, CaseRare.Medium, GameItemManager.GetInstance().Grant(ally, CurrencySource.Treasuare))];
    }
}
