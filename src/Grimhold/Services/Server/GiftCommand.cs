/*
 * Leaves the gifts that the text lists in the embedded server's database, under this device's
 * public id.
 */
using Grimhold.Server;

namespace Grimhold;

sealed class GiftCommand()
    : ScriptCommand("gift", "gem=5 boss=2   also coin, rp, scrap: waits on the game's own server until the game asks")
{
    public override Func<bool>? Run(string text)
    {
        EmbeddedServer.Operate((database, device) => Gifts.Leave(database, device, Words(text)));
        return null;
    }
}
