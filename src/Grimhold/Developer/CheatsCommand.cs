/*
 * Boots the game and only then switches the cheats on; any text but "on" throws before either
 * happens.
 */
namespace Grimhold;

sealed class CheatsCommand() : ScriptCommand("cheats", "on  as after the start option --cheats; comes first")
{
    public override bool BeginsGame => true;

    public override Func<bool>? Run(string text)
    {
        if (text != "on") throw new FormatException("say: cheats on");
        GameHost.Boot();
        Cheats.SwitchOn();
        return null;
    }
}
