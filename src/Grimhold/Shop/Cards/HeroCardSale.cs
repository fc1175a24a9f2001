using static Grimhold.HeroCardSaleDBAssetData;

namespace Grimhold;

/// <summary>The sale of hero cards for gems: cards of two of the player's heroes, so many in a period, and then of two others.</summary>
public sealed class HeroCardSale : Store<HeroCardSale>
{
    /// <summary>One offer of cards: so many come, and so many count against the limit.</summary>
    public readonly record struct Lot(int Cards, int Counted, Price Price);

    public const int Limit = 20;
    /// <summary>Chests with cards are always on sale, and ask nine to eleven gems for each.</summary>
    public static readonly Lot One = new(1, 1, Price.Gems(10)), Eleven = new(11, 10, Price.Gems(100));
    public static readonly Price RerollPrice = Price.Gems(100);

    public StoredCountdown Time { get; } = new(GetHeroSaleTimeReset, SetHeroSaleTimeCounter, () => Remote.timeResetSaleCard);

    /// <summary>How many cards were bought in this period.</summary>
    public int Bought => Math.Clamp(GetHeroSaleCard(), 0, Limit);
    public bool IsSoldOut => Bought == Limit;

    /// <summary>The hero who is on sale in place 0 or 1; none before the first period.</summary>
    public CharacterModel? HeroAt(int heroIndex) => Profile.GetMainHeroWithId(GetHeroSaleOff(heroIndex + 1));

    /// <summary>Begins a new period if it is time.</summary>
    public void KeepUp()
    {
        if (Profile.listMainHeroesDB.Count == 0 || !Time.IsOver && HeroAt(0) is not null && HeroAt(1) is not null) return;
        Choose(randomHero: false);
        SetHeroSaleCard(0);
    }

    /// <summary>Buys a lot of cards, or says why not. One that goes beyond the limit is still sold whole.</summary>
    public bool Buy(int heroIndex, Lot lot)
    {
        if (IsSoldOut)
        {
            var wait = OstrelHelper.ForMatTimeCounterPVPSeason((int)Math.Ceiling((Time.End - Clock.Now).TotalSeconds));
            Main.ShowAlert("", Texts.Format("alert_max_sale_card", $"<color=yellow>{wait}</color>"));
            return false;
        }
        if (HeroAt(heroIndex) is not { } hero || !Wallet.TryPay(lot.Price, CurrencySpendSource.Other)) return false;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.MainHero, hero.charID, lot.Cards), CurrencySource.Other);
        SetHeroSaleCard(Math.Min(Bought + lot.Counted, Limit));
        return true;
    }

    /// <summary>
    /// Tells whether other heroes are worth their price. With a single one there are none, and while the sale is over they would bring no
    /// card, but a longer wait.
    /// </summary>
    public bool CanReroll => Profile.listMainHeroesDB.Count > 1 && !IsSoldOut;

    /// <summary>Puts other heroes on sale. The period begins anew, but what was bought still counts.</summary>
    public bool Reroll()
    {
        if (!CanReroll || !Wallet.TryPay(RerollPrice, CurrencySpendSource.Other)) return false;
        Choose(randomHero: true);
        return true;
    }

    void Choose(bool randomHero)
    {
        var (first, second) = (Profile.GetHeroSale(GetHeroSaleOff(1), randomHero), Profile.GetHeroSale(GetHeroSaleOff(2), randomHero));
        SetHeroSaleOff(first, 1);
        SetHeroSaleOff(second != first ? second : Profile.GetHeroSale(second, randomHero: true), 2);
        Time.Restart();
    }
}
