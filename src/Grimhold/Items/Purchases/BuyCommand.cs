/*
 * Hands the script's number, cut to a whole pack id, to the store controller's Buy.
 */
namespace Grimhold;

sealed class BuyCommand() : ScriptCommand("buy", "20  ask the store for a pack, as its button would; then tap PopupPurchase/btnBuy")
{
    public override Func<bool>? Run(string text)
    {
        IAPMoneyController.Instance().Buy((int)Decimal(text));
        return null;
    }
}
