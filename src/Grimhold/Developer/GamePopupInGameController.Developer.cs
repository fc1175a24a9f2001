/*
 * Opens the endless debug popup by its name; CheatPanel hides itself first.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupEndlessDebug() => Show("PopupEndlessDebug");
}
