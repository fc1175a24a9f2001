namespace Grimhold;

/// <summary>
/// Pays coins that a battle's counter showed when the program was killed. Else they are paid when the battle ends or is left.
/// </summary>
sealed class UnpaidCoins : StartStep
{
    const string Key = "battle.coins";

    public static void Keep(double coins) => Property.SetDouble(Key, coins);

    public override void Run()
    {
        if (Property.GetDouble(Key) is not (> 0 and var coins)) return;
        Player.IncreaseMoney(coins, CurrencySource.EndCampaign);
        Keep(0);
    }
}
