/*
 * Opens the endless road's popups at home; the prestige one is returned so that its caller can set
 * a callback on it.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupNewEndless() => Open<PopupController>("PopupNewEndless");
    public PrestigeInfoUI? ShowPopupPrestige() => Open<PrestigeInfoUI>(PrestigeInfoUI.Popup);
}
