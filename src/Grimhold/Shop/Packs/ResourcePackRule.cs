using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Coins that are bought are worth so many battles of the player, and at least what the catalogue says. So is the scrap of six packs.
/// </summary>
sealed class ResourcePackRule : PackRule
{
    const int First = 40, Last = 45;

    static bool HasScrap(int packID) => packID is >= First and <= Last;

    /// <summary>The last three packs cost the same.</summary>
    static float FactorOf(int packID, float[] factors) => factors[Math.Min(packID - First, factors.Length - 1)];

    static float WinsOf(int packID) => HasScrap(packID)
        ? FactorOf(packID, GameConstant.resourceFactor)
        : ListIAPManager.GetInstance().GetInAppModelWithPackID(packID)?.wins ?? 0;

    public override bool Covers(int packID) => WinsOf(packID) > 0;

    public override void Fill(Purchase purchase)
    {
        Raise(Coins, WinsOf(purchase.PackID) * BattlePay.Coins);
        if (HasScrap(purchase.PackID)) Raise(Scrap, FactorOf(purchase.PackID, GameConstant.resourceScrapFactor) * BattlePay.Scrap);

        void Raise(BonusItems.BonusItemType money, double least)
        {
            if (purchase.AmountOf(money) < least) purchase.Set(money, (long)least);
        }
    }
}
