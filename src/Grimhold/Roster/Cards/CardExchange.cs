namespace Grimhold;

/// <summary>
/// An exchange of hero cards, of which the player gets half as many for another hero. All heroes draw on one pool, and so do the offers.
/// </summary>
public sealed class CardExchange
{
    readonly Dictionary<int, int> listHeroCardSelect = [];

    public static int Pool => Math.Max(0, ZombieSaveGameManager.instance.GetHeroCard(0));

    public int Offered => listHeroCardSelect.Values.Sum();
    public int Received => Offered / 2;
    public Price Price => Price.Gems((double)Received * GameConstant.cashExchangeHeroCard);

    /// <summary>Offers cards in a hero's name. Answers how many of them the pool still has.</summary>
    public int Offer(int heroID, int cards)
    {
        listHeroCardSelect.Remove(heroID);
        return listHeroCardSelect[heroID] = Math.Clamp(cards, 0, Math.Max(0, Pool - Offered));
    }

    /// <summary>How many cards all heroes would have together afterwards: fewer, for they share them.</summary>
    public int PoolAfter => Pool - Offered + Received;

    /// <summary>Tells whether the exchange can be made, or why not.</summary>
    public bool CanMake(int heroID)
    {
        if (heroID == 0) Wallet.Refuse("alert_select_hero");
        else if (Offered < 2 || Offered > Pool) Wallet.Refuse("alert_no_hero_card");
        else return Wallet.Require(Price);
        return false;
    }

    /// <summary>Makes the exchange: pays, takes and gives, or says why not. An odd card is lost.</summary>
    public (Reward Reward, GameItemManager.HeroGift Hero)? TryExchange(int heroID)
    {
        if (!CanMake(heroID) || !Wallet.TryPay(Price, CurrencySpendSource.SkipLevel)) return null;
        var reward = new Reward(BonusItems.BonusItemType.MainHero, heroID, Received);
        ZombieSaveGameManager.instance.AddHeroCard(-Offered, heroID);
        listHeroCardSelect.Clear();
        return (reward, GameItemManager.GetInstance().Grant(reward, CurrencySource.ExChangeHeroCard));
    }
}
