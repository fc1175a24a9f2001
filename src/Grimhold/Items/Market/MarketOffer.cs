namespace Grimhold;

/// <summary>An offer as it lies on a shelf: for coins, or for gems.</summary>
public sealed record MarketOffer(BlackMarketItemModel Model, bool CoinsOnly)
{
    const float VipDiscount = 0.2f;
    const int VipLevel = 2;

    public static bool IsVip => Player.vipLevel >= VipLevel;

    public Reward Reward => Reward.Of(Model.items);

    public Price Price => PriceFor(IsVip, BattlePay.Coins);

    /// <param name="pay">Coins of a battle: they are dearer for who earns more.</param>
    public Price PriceFor(bool isVip, double pay = 0)
    {
        var (currency, whole, sale) = CoinsOnly ? (Currency.Coins, Model.coins, Model.coinSale) : (Currency.Gems, Model.gem, Model.gemSale);
        double growth = CoinsOnly ? Math.Max(1, BattlePay.PriceOf(Model.gem, pay) / Model.coins) : 1;
        return new(currency, growth * (whole - sale - (isVip ? (long)(VipDiscount * whole) : 0)));
    }

    /// <summary>The offer of an entry. What has only one price is sold for that.</summary>
    public static MarketOffer Of(BlackMarketItemModel model, bool forCoins) => new(model, model.gem < 1 || forCoins && model.coins > 0);
}
