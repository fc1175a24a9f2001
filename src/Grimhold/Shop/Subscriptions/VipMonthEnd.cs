/*
 * Ends the VIP's month on a date change, if it is over.
 */
namespace Grimhold;

sealed class VipMonthEnd : DateChange
{
    public override void Run() => VipMembership.GetInstance().EndIfOver();
}
