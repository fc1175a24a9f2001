/*
 * Opens the popup of a battle item by name and hands it the item or button.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowpopupItemDetail(SkillItemDBModel item) => Show("PopupItemDetail").Get<PopupIngameItemDetail>()!.SetItemIngameData(item);
    public void ShowPopupAirdrop(SkillControl button) => Show("PopupAirdrop").Get<PopupAirdropControl>()!.Offer(button);
}
