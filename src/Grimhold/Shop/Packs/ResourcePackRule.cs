using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Coins and scrap of the four resource packs keep up with the player.</summary>
sealed class ResourcePackRule : PackRule
{
    const int First = 40;

    public override bool Covers(int packID) => packID is >= First and <= 43;

    public override void Fill(Purchase purchase)
    {
        var pay = Game.listLevelSave;
        float stages = StagePlace.Cleared.Index - 1;
        int city = (Math.Max(Player.zoneID, 1) - 1) / 3;
        Raise(Scrap, 200 * MathF.Pow(1.06f, stages), GameConstant.resourceScrapFactor);
        Raise(Coins, GameConstant.zoneCoisFactor[city] * (pay.levelMoneyValue1 + MathF.Pow(pay.powerX, stages) * pay.levelMoneyValue2), GameConstant.resourceFactor);

        void Raise(BonusItems.BonusItemType money, float least, float[] factors)
        {
            if (purchase.AmountOf(money) < least) purchase.Set(money, (long)(least * factors[purchase.PackID - First]));
        }
    }
}
