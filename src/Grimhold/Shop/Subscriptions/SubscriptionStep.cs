namespace Grimhold;

/// <summary>Takes over once what the store knew of the subscriptions at the start.</summary>
sealed class SubscriptionStep : HomeStep
{
    public override void Run()
    {
        var (subscriptions, infos) = (ZombieSubscriptionManager.GetInstance(), IAPMoneyController.Instance().SubList);
        infos.ForEach(subscriptions.CheckSubScription);
        infos.Clear();
        subscriptions.CheckDailyBonus();
    }
}
