/*
 * Counts 1 while the weekly gift waits, independently of the other calendars' claim.
 */
namespace Grimhold;

sealed class WeeklyGiftWaiting() : Waiting("WeeklyGift", "PopupMore")
{
    public override int Count => WeeklyGift.CanClaim ? 1 : 0;
}
