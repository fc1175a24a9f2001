using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// The chests of the shop and of prizes. They hold what the cases hold, but need no key and bring no free case nearer. All is
/// paid, drawn and given before anything is shown.
/// </summary>
public static class LootBoxes
{
    static readonly Stored<bool> isFirstOpened = Stored.Switch("lootbox.first");

    /// <summary>How many chests or cases a bundle has.</summary>
    public const int Bundle = 5;

    /// <summary>How many battles pay for a chest that costs coins, and for the bundle.</summary>
    const int BattlesForOne = 2, BattlesForBundle = 9;

    /// <summary>Tells whether the shop sells a chest. Those of events can only be won.</summary>
    public static bool IsOnSale(TreaSureModel box) => box.x1Gem > 0 || box.x1Coin > 0;

    /// <summary>The price of one chest or of the bundle, wherever it is sold. Without a price in gems it costs coins.</summary>
    public static Price PriceOf(TreaSureModel box, int count) =>
        (count == 1 ? box.x1Gem : box.x5Gem) is > 0 and var gems ? Price.Gems(gems) : Price.Coins(CoinsOf(box, count, BattlePay.Coins));

    /// <summary>Lets the player buy chests: at once for coins, after a question for gems.</summary>
    public static void Ask(TreaSureModel box, int count, Action buy)
    {
        var price = PriceOf(box, count);
        if (price.Currency != Currency.Gems) buy();
        else if (Wallet.Require(price))
            Main.ShowPopupConfirm("", Texts.Format("open_lootbox_msg", count, Texts.Get(box.name), price), Texts.Get("open"), buy);
    }

    /// <summary>The price of chests in coins for a player whose battles pay so much.</summary>
    internal static double CoinsOf(TreaSureModel box, int count, double pay) =>
        count == 1 ? Math.Max(box.x1Coin, BattlesForOne * pay) : Math.Max(box.x5Coin, BattlesForBundle * pay);

    public static List<CaseOpening.Prize> Open(TreaSureModel box, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => CaseOpening.Draw(box, byKey: false))];

    /// <summary>Buys and opens chests. Gives nothing if the player can't pay; he has been told.</summary>
    public static List<CaseOpening.Prize> Buy(TreaSureModel box, int count)
    {
        if (!IsOnSale(box) || !Wallet.TryPay(PriceOf(box, count), CurrencySpendSource.BuyTreasuare)) return [];
        string bought = $"open_lootBox_{box.id}";
        Prefs.SetInt(bought, Prefs.GetInt(bought) + count);
        return Open(box, count);
    }

    public static bool IsFirstOpened => isFirstOpened.Value;

    /// <summary>Opens the chest of the lesson: once, and the first ally is in it.</summary>
    public static List<CaseOpening.Prize> OpenFirst()
    {
        if (IsFirstOpened) return [];
        isFirstOpened.Value = true;
        var ally = new Reward(AllyHero, 1, 1);
        return [new(ally, CaseRare.Medium, GameItemManager.GetInstance().Grant(ally, CurrencySource.Treasuare))];
    }
}
