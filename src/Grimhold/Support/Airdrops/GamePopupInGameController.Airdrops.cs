/*
 * Opens, by name, the battle popups that hand out a crate's or the help drone's load.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupAirdropClaim() => Show("PopupAirDropClaim");
    public void ShowPopupDroneClaim() => Show("PopupDroneClaim");
}
