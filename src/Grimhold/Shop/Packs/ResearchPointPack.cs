namespace Grimhold;

/// <summary>
/// The pack of research points: five times the price of the next perk, up to the tenth, and at least twice what gems for its price would
/// fetch. The first time it brings twice that.
/// </summary>
sealed class ResearchPointPack : PackRule
{
    public const int Id = 500;

    const int MostOwned = 9, GemOffers = 10;

    public override bool Covers(int packID) => packID == Id;

    public override void Fill(Purchase purchase)
    {
        double price = GameConstant.priceUnlockSkill[Math.Min(Perks.Owned.Count, MostOwned)];
        double forHundredGems = GemExchange.For(ExchangeType.ResearchPoints)[1].Amount;
        purchase.Set(BonusItems.BonusItemType.ResearchPoint,
            (long)Math.Max(5 * price, GemOffers * forHundredGems) * (IAPStoreManager.GetInstance().CheckIAPPackage(Id) ? 1 : 2));
    }
}
