/*
 * Gives the waiting count of "LuckySpin" as the present number of free spins.
 */
namespace Grimhold;

sealed class WheelWaiting() : Waiting("LuckySpin")
{
    public override int Count => LuckySpin.FreeSpins;
}
