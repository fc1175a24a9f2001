/*
 * Asks for speed 0 under the key that the slow command also uses.
 */
namespace Grimhold;

sealed class PauseCommand() : ScriptCommand("pause", "  let the battle stand still")
{
    public override Func<bool>? Run(string text)
    {
        BattleSpeed.Ask(nameof(Script), 0);
        return null;
    }
}
