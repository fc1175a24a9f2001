/*
 * Lifts the energy to at least 10; 12 stays 12.
 */
namespace Grimhold;

sealed class PvpEnergyReset : DayReset
{
    const int Full = 10;

    public override void Run(bool isFirst) => Player.pvpEnergy = Math.Max(Player.pvpEnergy, Full);
}
