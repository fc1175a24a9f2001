namespace Grimhold;

/// <summary>
/// Coins that a battle's counter shows. They are paid when it ends or is left; if the program was killed, with the next start.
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
