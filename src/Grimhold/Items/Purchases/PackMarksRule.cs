namespace Grimhold;

/// <summary>What the rotations of packs remember of a starter or bonus pack.</summary>
public sealed class PackMarksRule : PackRule
{
    /// <summary>Tells whether any starter pack was bought.</summary>
    internal static readonly Stored<bool> HasStarter = Stored.Switch("BuyStarterPack");

    static readonly Stored<string> bonusPacks = Stored.Text("BuyBonusPack");

    /// <summary>The ids of the bonus packs that were bought.</summary>
    public static string[] BonusPacks => bonusPacks.Value.Split('#');

    public override bool Covers(int packID) => packID is >= 20 and <= 39;

    public override void Grant(Purchase purchase)
    {
        if (purchase.PackID < 30) HasStarter.Value = true;
        else bonusPacks.Value = $"{bonusPacks.Value}#{purchase.PackID}".TrimStart('#');
    }
}
