/*
 * Counts the waiting daily gifts, plus one for the VIP's gems.
 */
namespace Grimhold;

sealed class VipGiftsWaiting() : Waiting("VipPack")
{
    public override int Count =>
        ZombieSubscriptionManager.GetInstance().GetNotifiDailyGift() + (VipMembership.GetInstance().AreGemsWaiting ? 1 : 0);
}
