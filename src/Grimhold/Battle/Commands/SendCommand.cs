/*
 * Takes the whole argument as a template's name and copies that template.
 */
namespace Grimhold;

sealed class SendCommand() : ScriptCommand("send", "SupplyBird  into the battle: what would come only by chance")
{
    public override Func<bool>? Run(string text)
    {
        Templates.Get(text).Copy();
        return null;
    }
}
