/*
 * Opens the popup that explains an ally, filled anew at each call, and the allies' pack.
 */
namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupAlliesDetail(CharacterModel allies) =>
        OpenKept<PopupAlliesDetailControl>("PopupAlliesDetail").SetAlliesData(allies);

    public void showPopupAlliesPack() => PopupManager.Open("PopupPackAllies");
}
