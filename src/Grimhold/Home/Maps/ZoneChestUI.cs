/*
 * Draws one chest of a zone by comparing its number with how many are already claimed.
 */
namespace Grimhold;

/// <summary>One of a zone's chests for stars: shut, ready or taken.</summary>
public sealed class ZoneChestUI : Component
{
    public Button button;
    public Image imgChest;
    public Label lblStars;
    public Node ready, taken;

    public void Show(Zone zone, int number)
    {
        var (stars, caseID) = ZoneChests.All[number];
        int claimed = ZoneChests.Claimed(zone);
        lblStars.Text = $"{stars}";
        imgChest.Sprite = ItemBonusPackUI.PictureOf(new(BonusItems.BonusItemType.Treasure, caseID, 1));
        imgChest.IsGrey = taken.IsOn = number < claimed;
        // With one chest claimed, number 1 is ready from 20 stars, while number 2 stays shut even
        // at 30.
        button.IsInteractable = ready.IsOn = number == claimed && ZoneChests.CanClaim(zone);
    }
}
