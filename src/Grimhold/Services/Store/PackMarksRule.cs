namespace Grimhold;

/// <summary>What the rotations of packs remember of a starter or bonus pack, and the month of a VIP.</summary>
public sealed class PackMarksRule : PackRule
{
    const int VipMonth = 100;

    public override bool Covers(int packID) => packID is >= 20 and <= 39 or VipMonth;

    public override void Grant(Purchase purchase)
    {
        if (purchase.PackID == VipMonth)
        {
            Player.vipLevel = 2;
            Property.SetInt("VipUserDailyGift", 0);
        }
        else if (purchase.PackID < 30) Property.SetInt("BuyStarterPack", 1);
        else Property.SetText("BuyBonusPack", $"{Property.GetText("BuyBonusPack")}#{purchase.PackID}".TrimStart('#'));
    }
}
