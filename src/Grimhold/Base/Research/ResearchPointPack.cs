namespace Grimhold;

/// <summary>The pack of research points: five times the price of the next perk, up to the tenth; the first time twice that.</summary>
sealed class ResearchPointPack : PackRule
{
    public const int Id = 500;

    const int MostOwned = 9;

    public override bool Covers(int packID) => packID == Id;

    public override void Fill(Purchase purchase)
    {
        double price = GameConstant.priceUnlockSkill[Math.Min(Perks.Owned.Count, MostOwned)];
        purchase.Set(BonusItems.BonusItemType.ResearchPoint,
            (long)(5 * price * (IAPStoreManager.GetInstance().CheckIAPPackage(Id) ? 1 : 2)));
    }
}
