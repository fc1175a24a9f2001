namespace Grimhold;

/// <summary>What the rotations of packs remember of a starter or bonus pack.</summary>
public sealed class PackMarksRule : PackRule
{
    public override bool Covers(int packID) => packID is >= 20 and <= 39;

    public override void Grant(Purchase purchase)
    {
        if (purchase.PackID < 30) Property.SetInt("BuyStarterPack", 1);
        else Property.SetText("BuyBonusPack", $"{Property.GetText("BuyBonusPack")}#{purchase.PackID}".TrimStart('#'));
    }
}
