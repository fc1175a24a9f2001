/*
 * Has PerkRoll fill up its draws and ad chance at a day reset.
 */
namespace Grimhold;

sealed class RerollsReset : DayReset
{
    public override void Run(bool isFirst) => PerkRoll.BeginDay();
}
