using System.Globalization;

namespace Grimhold;

/// <summary>The black market: a few offers from a pool, drawn anew after each period or for gems, and shelves that can be bought.</summary>
public sealed class BlackMarketManager : Store<BlackMarketManager>
{
    const string ForCoins = "_1";

    /// <summary>Until this zone the draw tries so many times more for one of the first, cheap offers.</summary>
    const int LateZone = 7, Rerolls = 3, EarlyOffers = 10;

    /// <summary>The numbers that make an offer one for coins: a number from 1 to 9 is drawn, and multiples of these count.</summary>
    const int CoinsInFill = 3, CoinsLater = 4;

    BlackMarketDBModel row = null!;
    StoredCountdown period = null!;

    /// <summary>The offers that can still be drawn in this period.</summary>
    List<BlackMarketItemModel> listItemsRemain = [];

    /// <summary>The offers on sale, in the order in which they came, as the save has them.</summary>
    readonly List<MarketOffer> listCurItem = [];
    readonly List<MarketOffer?> shelves = [];

    public Signal Changed { get; } = new();

    /// <summary>The offers by their shelves; none on a shelf for which the pool had nothing left.</summary>
    public IReadOnlyList<MarketOffer?> Shelves => shelves;

    public DateTime PeriodEnd => period.End;

    public Price ResetPrice => Price.Gems(Math.Pow(Model.nextResetCost, row.numbReset) * Model.resetCost);

    /// <summary>The price of the next shelf; none if all are open.</summary>
    public Price? SlotPrice
    {
        get
        {
            if (row.slotExpand >= Model.slotExpand) return null;
            var slot = Model.listSlotPruchase[row.slotExpand];
            return slot.gem > 0 ? Price.Gems(slot.gem) : Price.Coins(slot.coins);
        }
    }

    static BlackMarketModel Model => Definitions.Get<BlackMarketModel>();
    static IEnumerable<BlackMarketItemModel> Priced => Model.listItems.Where(offer => offer.coins > 0 || offer.gem > 0);
    int Slots => Model.defaultSlot + row.slotExpand;

    protected override void Load()
    {
        row = Db.First<BlackMarketDBModel>() ?? new() { id = 1 };
        row.slotExpand = Math.Clamp(row.slotExpand, 0, Model.slotExpand);
        row.numbReset = Math.Max(row.numbReset, 0);
        period = new(() => row.openTime, Begin, () => Model.resetTime);
        listItemsRemain = [.. Priced];
        foreach (var entry in (row.listItemID ?? "").Split('#').Take(Slots))
        {
            if (!int.TryParse(entry.Replace(ForCoins, ""), CultureInfo.InvariantCulture, out int id)
                || listItemsRemain.Find(offer => offer.itemID == id) is not { } known) continue;
            listItemsRemain.Remove(known);
            listCurItem.Add(MarketOffer.Of(known, entry.EndsWith(ForCoins)));
        }
        for (int i = 0; i < Slots; i++) shelves.Add(listCurItem.ElementAtOrDefault(i));
    }

    /// <summary>Begins a period if none runs.</summary>
    public void CheckPeriod()
    {
        if (listCurItem.Count > 0 && !period.IsOver) return;
        row.numbReset = 0;
        LoadListNewBlackMarket();
        period.Restart();
    }

    void Begin(string start)
    {
        row.openTime = start;
        Write();
    }

    /// <summary>Draws other offers at once; the period runs on.</summary>
    public bool Reset()
    {
        if (!Wallet.TryPay(ResetPrice, CurrencySpendSource.BuyWeapon)) return false;
        row.numbReset++;
        LoadListNewBlackMarket();
        Write();
        return true;
    }

    /// <summary>Buys an offer. False also if it has gone while the player thought about it.</summary>
    /// <param name="price">What the player was asked for. A VIP month may have ended since.</param>
    /// <param name="coinSource">What coins are reported as spent on.</param>
    public bool Buy(MarketOffer offer, Price price, CurrencySpendSource coinSource)
    {
        int shelf = shelves.IndexOf(offer);
        if (shelf < 0 || !Wallet.TryPay(price, offer.CoinsOnly ? coinSource : CurrencySpendSource.BuyWeapon)) return false;
        GameItemManager.GetInstance().ClaimBlackMarketItem(offer.Model);
        Deeds.Bought(price);
        listCurItem.Remove(offer);
        shelves[shelf] = Draw(CoinsLater);
        Write();
        ItemUpgrade.Changed.RaiseLater();
        return true;
    }

    public bool UnlockNewSlot()
    {
        if (SlotPrice is not { } price
            || !Wallet.TryPay(price, price.Currency == Currency.Gems ? CurrencySpendSource.BuyWeapon : CurrencySpendSource.Other))
            return false;
        row.slotExpand++;
        shelves.Add(Draw(CoinsLater));
        Write();
        return true;
    }

    /// <summary>
    /// Begins anew for a new save: no shelf is bought, and a new period begins. The game's full reset empties the table instead.
    /// </summary>
    public void ResetData()
    {
        Db.Save(new BlackMarketDBModel { id = row.id, listItemID = "", openTime = "" });
        Forget();
    }

    void LoadListNewBlackMarket()
    {
        listItemsRemain = [.. Priced];
        listCurItem.Clear();
        shelves.Clear();
        while (shelves.Count < Slots) shelves.Add(Draw(CoinsInFill));
    }

    /// <summary>Takes an offer from the pool and puts it on sale.</summary>
    MarketOffer? Draw(int forCoins)
    {
        if (listItemsRemain.Count == 0) return null;
        var drawn = Pick();
        for (int i = 0; i < Rerolls && drawn.itemID > EarlyOffers && Player.zoneID < LateZone; i++) drawn = Pick();
        listItemsRemain.Remove(drawn);
        listCurItem.Add(MarketOffer.Of(drawn, Rand.Range(1, 10) % forCoins == 0));
        return listCurItem[^1];

        // The last of the pool comes only when it is the only one.
        BlackMarketItemModel Pick() => listItemsRemain[Rand.Range(0, listItemsRemain.Count - 1)];
    }

    void Write()
    {
        row.listItemID = string.Join('#', listCurItem.Select(offer => $"{offer.Model.itemID}{(offer.CoinsOnly ? ForCoins : "")}"));
        Db.Save(row);
        Changed.RaiseLater();
    }

    // ---------------------------------------------------------------- the whole range, whatever is on the shelves

    public static BlackMarketItemModel? GetBlackMarketItemWithID(int id) => Model.listItems.Find(offer => offer.itemID == id);
    public static BlackMarketItemModel? GetBlackMarketItemWithItem(ItemModel item) => OfferOf(Reward.Of(item).Kind, item.itemID);
    public static BlackMarketItemModel? GetBlackMarketRecipe(int recipeID) => OfferOf(BonusItems.BonusItemType.Recipe, recipeID);

    static BlackMarketItemModel? OfferOf(BonusItems.BonusItemType kind, int id)
    {
        foreach (var offer in Model.listItems)
            if (offer.items.bonusItemTypes == kind && offer.items.itemID == id) return offer;
        return null;
    }
}
