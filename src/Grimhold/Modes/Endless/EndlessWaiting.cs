/*
 * Reports one waiting thing for "TabEndless" while the round has prizes, otherwise none.
 */
namespace Grimhold;

sealed class EndlessWaiting() : Waiting("TabEndless")
{
    public override int Count => EndlessRounds.GetInstance().HasPrizes ? 1 : 0;
}
