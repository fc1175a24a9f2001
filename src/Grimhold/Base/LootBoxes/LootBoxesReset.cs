/*
 * Refills the day's free chests: five for coins, one for gems.
 */
namespace Grimhold;

sealed class LootBoxesReset : DayReset
{
    public override void Run(bool isFirst) => (Player.coinLootBox, Player.gemLootBox) = (5, 1);
}
