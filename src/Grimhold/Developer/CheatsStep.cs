/*
 * Turns the wish kept in Cheats.AreWanted into the DeveloperTools component at the start.
 */
namespace Grimhold;

sealed class CheatsStep : StartStep
{
    public override void Run()
    {
        if (Cheats.AreWanted) Cheats.SwitchOn();
    }
}
