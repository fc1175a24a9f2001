namespace Grimhold;

/// <summary>
/// The pack of research points: five times the price of the next perk, up to the tenth, and at least fifteen hours of taxes, which is twice
/// what gems for its price would fetch. The first time it brings twice that.
/// </summary>
sealed class ResearchPointPack : PackRule
{
    public const int Id = 500;

    const int MostOwned = 9, Prizes = 60;

    public override bool Covers(int packID) => packID == Id;

    public override void Fill(Purchase purchase)
    {
        double price = GameConstant.priceUnlockSkill[Math.Min(Perks.Owned.Count, MostOwned)];
        long points = Math.Max((long)(5 * price), Prizes * BattlePay.PrizeOf(BonusItems.BonusItemType.ResearchPoint));
        purchase.Set(BonusItems.BonusItemType.ResearchPoint, points * (IAPStoreManager.GetInstance().CheckIAPPackage(Id) ? 1 : 2));
    }
}
