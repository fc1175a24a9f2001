namespace Grimhold;

/// <summary>What the store knows of a subscription.</summary>
public readonly record struct SubscriptionInfo(string ProductId, DateTime Ends)
{
    public bool IsSubscribed => Clock.Now < Ends;
}
