/*
 * Sets Network.Pretend from exactly "on" or "off"; other text throws and leaves the earlier
 * setting as it was.
 */
namespace Grimhold;

sealed class NetworkCommand() : ScriptCommand("network", "on | off  whether there is a connection to the game server, until the game ends")
{
    public override Func<bool>? Run(string text)
    {
        Network.Pretend = text switch { "on" => true, "off" => false, _ => throw new FormatException("the network is on or off") };
        return null;
    }
}
