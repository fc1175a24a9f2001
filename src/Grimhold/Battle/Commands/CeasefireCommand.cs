/*
 * Clears the shared AutoAttack switch; nothing in this command turns it on again.
 */
namespace Grimhold;

sealed class CeasefireCommand() : ScriptCommand("ceasefire", "  heroes no longer shoot by themselves, so that what else hurts can be told")
{
    public override Func<bool>? Run(string text)
    {
        BattleSwitches.AutoAttack = false;
        return null;
    }
}
