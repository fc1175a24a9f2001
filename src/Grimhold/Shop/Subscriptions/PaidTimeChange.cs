/*
 * Has the VIP membership follow first, then the subscriptions.
 */
namespace Grimhold;

sealed class PaidTimeChange : DateChange
{
    public override void Run()
    {
        VipMembership.GetInstance().Follow();
        ZombieSubscriptionManager.GetInstance().Follow();
    }
}
