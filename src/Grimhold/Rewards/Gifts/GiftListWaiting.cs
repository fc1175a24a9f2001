/*
 * Counts 1 while the day's claim, shared with the calendar, is open.
 */
namespace Grimhold;

sealed class GiftListWaiting() : Waiting("DailyGift", "PopupMore")
{
    public override int Count => GiftList.CanClaim ? 1 : 0;
}
