namespace Grimhold.Bench;

/// <summary>The habit of raising the castle as soon as its next level is no great expense.</summary>
sealed class BuildsCastle : Habit
{
    const double OfThePurse = 0.5;

    public override void Follow()
    {
        while (IsOpen("Castle") && CastleUpgrade.Next is not null && IsSmall(CastleUpgrade.Coins, OfThePurse)
            && Wallet.CanPay(CastleUpgrade.Gems) && CastleUpgrade.TryUpgrade()) { }
    }
}
