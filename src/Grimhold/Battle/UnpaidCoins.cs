namespace Grimhold;

/// <summary>
/// Pays coins that a battle's counter showed when the program was killed. Else they are paid when the battle ends or is left.
/// </summary>
sealed class UnpaidCoins : StartStep
{
    static readonly Stored<double> kept = Stored.Double("battle.coins");

    public static void Keep(double coins) => kept.Value = coins;

    public override void Run()
    {
        if (kept.Value is not (> 0 and var coins)) return;
        Player.IncreaseMoney(coins, CurrencySource.EndCampaign);
        Keep(0);
    }
}
