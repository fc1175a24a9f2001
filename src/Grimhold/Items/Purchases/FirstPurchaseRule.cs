using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The gem packs and the pack against ads: the first one bought counts twice, and each has its bonus on top.</summary>
public sealed class FirstPurchaseRule : PackRule
{
    static readonly Stored<bool> isBought = Stored.Switch("FirstPurchase");

    public static bool IsDue => !isBought.Value;

    public override bool Covers(int packID) => packID is >= 1 and <= 7;

    public override void Fill(Purchase purchase)
    {
        int factor = IsDue ? 2 : 1;
        purchase.Set(Coins, purchase.AmountOf(Coins) * factor + (purchase.Pack?.coinBonusPack ?? 0));
        purchase.Set(Gem, purchase.AmountOf(Gem) * factor + (purchase.Pack?.gemBonusPack ?? 0));
    }

    public override void Grant(Purchase purchase) => isBought.Value = true;
}
