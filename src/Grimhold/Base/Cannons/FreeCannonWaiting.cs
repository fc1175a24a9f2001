/*
 * Counts 1 while the next cannon is free and its stage cleared, otherwise 0.
 */
namespace Grimhold;

sealed class FreeCannonWaiting() : Waiting("Cannons", "TabUpgrade")
{
    public override int Count => Cannons.Next is { } next && Cannons.IsFree(next) && Cannons.IsReached(next) ? 1 : 0;
}
