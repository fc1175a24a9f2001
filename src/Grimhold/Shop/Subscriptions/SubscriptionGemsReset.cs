namespace Grimhold;

sealed class SubscriptionGemsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        if ((int)ZombieSubscriptionManager.GetInstance().GetCashBonus() is > 0 and var gems) Player.IncreaseDiamond(gems, CurrencySource.Subscription);
    }
}
