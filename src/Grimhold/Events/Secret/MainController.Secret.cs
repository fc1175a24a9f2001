/*
 * Opens the card table's popup; attribute and call share one name.
 */
namespace Grimhold;

public sealed partial class MainController
{
    const string CardTable = "PopupSystemSecretEvent";

    [Opens(CardTable)]
    public void PVPEventAction() => PopupManager.Open(CardTable);
}
