namespace Grimhold.Bench;

/// <summary>The next level of the castle, once it is no great expense.</summary>
sealed class BuildsCastle : Habit
{
    const double OfThePurse = 0.5;

    public override void Follow()
    {
        while (IsOpen("Castle") && CastleUpgrade.Next is not null && IsSmall(CastleUpgrade.Coins, OfThePurse)
            && Wallet.CanPay(CastleUpgrade.Gems) && CastleUpgrade.TryUpgrade()) { }
    }
}
