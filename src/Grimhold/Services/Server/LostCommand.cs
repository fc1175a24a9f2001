/*
 * Leaves the purchase named by the trimmed text in the embedded server's database, under this
 * device's public id.
 */
using Grimhold.Server;

namespace Grimhold;

sealed class LostCommand() : ScriptCommand("lost", "PRODUCT   a purchase that never arrived waits on the game's own server")
{
    public override Func<bool>? Run(string text)
    {
        EmbeddedServer.Operate((database, device) => Gifts.LeavePurchase(database, device, text.Trim()));
        return null;
    }
}
