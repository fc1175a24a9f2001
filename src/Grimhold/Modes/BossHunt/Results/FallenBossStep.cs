/*
 * Hands a noted but unsettled boss fall to HuntSpoils.Settle.
 */
namespace Grimhold;

sealed class FallenBossStep : StartStep
{
    public override void Run() => HuntSpoils.Settle();
}
