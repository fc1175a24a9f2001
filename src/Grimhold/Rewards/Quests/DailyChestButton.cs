/*
 * Draws the prize of one slot from what DailyChests says of it. The slot also indexes
 * GameConstant.activePointPrize, so it must lie within that array.
 */
namespace Grimhold;

/// <summary>The button of a prize above the bar of the daily quests.</summary>
public sealed class DailyChestButton : Component
{
    public Image imgGift;
    public Node activeGiftClaim, alertNotifiGift;
    public Label lblPoints;

    public void Show(int slot)
    {
        bool isClaimed = DailyChests.IsClaimed(slot), isReady = DailyChests.CanClaim(slot);
        activeGiftClaim.IsOn = isClaimed;
        alertNotifiGift.IsOn = isReady;
        // A claimed prize is dimmed to 0.55, while one that is ready keeps its full tint and is
        // enlarged and tilted below.
        imgGift.Tint = Color.White * (isClaimed ? 0.55f : 1);
        (imgGift.Node.Scale, imgGift.Node.Rotation) = (new(isReady ? 1.18f : 1), isReady ? 6 : 0);
        lblPoints.Text = $"{GameConstant.activePointPrize[slot]}";
    }
}
