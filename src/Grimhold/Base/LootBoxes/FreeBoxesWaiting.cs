/*
 * Counts which of the two free chests are ready: 0 to 2.
 */
namespace Grimhold;

sealed class FreeBoxesWaiting() : Waiting("TabShop", "ShopLootBoxes")
{
    public override int Count => (FreeBox.Coins.IsReady ? 1 : 0) + (FreeBox.Gems.IsReady ? 1 : 0);
}
