namespace Grimhold;

/// <summary>
/// What the store knows of a subscription. It ends by <see cref="PassedTime"/>, or a wrong clock would end it at once, or never.
/// </summary>
public readonly record struct SubscriptionInfo(string ProductId, DateTime Ends)
{
    public bool IsSubscribed => PassedTime.Now < Ends;
}
