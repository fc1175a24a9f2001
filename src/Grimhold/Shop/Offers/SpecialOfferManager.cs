namespace Grimhold;

/// <summary>The special offers of the shop, a few drawn from a list. They stay, also when bought, until their time is over.</summary>
public sealed class SpecialOfferManager : Store<SpecialOfferManager>
{
    SpecialOfferDBModel row = null!;

    /// <summary>The time for which the present offers stay.</summary>
    public StoredCountdown Time { get; private set; } = null!;

    static ListSpecialOfferModel Offers => Definitions.Get<ListSpecialOfferModel>();

    protected override void Load()
    {
        row = Db.Table<SpecialOfferDBModel>().FirstOrDefault() ?? new() { id = 1 };
        Time = new(() => row.timeCreate, Begin, () => Offers.timeReset);
    }

    /// <summary>The present offers. It draws anew if it is time; an id that the list no longer has is left out.</summary>
    public List<SpecialOffer> Current()
    {
        if (Time.IsOver) Draw();
        return [.. (row.listItem ?? "").Split('#').Distinct().SelectMany(id => Offers.listSpecialModel.Where(offer => $"{offer.id}" == id))
            .Select(offer => SpecialOffer.Of(offer.items))];
    }

    void Draw()
    {
        var ids = Offers.listSpecialModel.FindAll(offer => SpecialOffer.Of(offer.items).IsOffered).ConvertAll(offer => offer.id);
        ids.ShuffleMe();
        row.listItem = string.Join('#', ids.Take(Offers.numbItem));
        Time.Restart();
    }

    void Begin(string start)
    {
        row.timeCreate = start;
        Db.Save(row);
    }

    /// <summary>Buys an offer: takes the price, gives, and shows what came. False if the player can't pay.</summary>
    public static bool Buy(SpecialOffer offer)
    {
        if (!Wallet.TryPay(offer.Price, CurrencySpendSource.BuyWeapon)) return false;
        if (offer.Box is { } box) Main.OpenLootBox(box, (int)offer.Reward.Amount);
        else
        {
            var extras = GameItemManager.ExtrasOf(offer.Reward); // of a hero who is new: asked before he is there
            Main.ShowPopupGranted([(offer.Reward, GameItemManager.GetInstance().Grant(offer.Reward, CurrencySource.Other)),
                .. extras.Select(extra => (extra, default(GameItemManager.HeroGift)))]);
        }
        return true;
    }
}
