using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Coins that are bought are worth so many battles, as the gem exchange counts them, and at least what the catalogue says. So is the scrap
/// beside them.
/// </summary>
sealed class ResourcePackRule : PackRule
{
    const int First = 40, Last = 45;

    /// <summary>For how many battles' worth of coins a pack of another kind brings the scrap of a first win.</summary>
    const float WinsForScrap = 5;

    static bool IsOfRiches(int packID) => packID is >= First and <= Last;

    /// <summary>How much more a pack brings than the first. The last three packs cost the same.</summary>
    static float FactorOf(int packID, float[] factors) => factors[Math.Min(packID - First, factors.Length - 1)];

    static float WinsOf(int packID) => IsOfRiches(packID)
        ? FactorOf(packID, GameConstant.resourceFactor)
        : ListIAPManager.GetInstance().GetInAppModelWithPackID(packID)?.wins ?? 0;

    static float ScrapWinsOf(int packID) => IsOfRiches(packID)
        ? FactorOf(packID, GameConstant.resourceScrapFactor)
        : WinsOf(packID) / WinsForScrap;

    public override bool Covers(int packID) => WinsOf(packID) > 0;

    public override void Fill(Purchase purchase)
    {
        Raise(Coins, WinsOf(purchase.PackID) * GemExchange.OfABattle(ExchangeType.Coins));
        if (purchase.AmountOf(Scrap) > 0) Raise(Scrap, ScrapWinsOf(purchase.PackID) * GemExchange.OfABattle(ExchangeType.Scrap));

        void Raise(BonusItems.BonusItemType money, double least)
        {
            if (purchase.AmountOf(money) < least) purchase.Set(money, (long)least);
        }
    }
}
