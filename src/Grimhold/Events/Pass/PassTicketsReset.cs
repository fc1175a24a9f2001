/*
 * Renews tickets on the seasonal events that are an EventPass.
 */
namespace Grimhold;

sealed class PassTicketsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        foreach (var pass in Seasons.GetInstance().All.OfType<EventPass>()) pass.RenewTickets();
    }
}
