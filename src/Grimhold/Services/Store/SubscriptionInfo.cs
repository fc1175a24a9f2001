namespace Grimhold;

/// <summary>
/// What the store knows of a subscription. It ends by <see cref="PassedTime"/>, or a wrong clock would end it at once, or never.
/// </summary>
/// <param name="Bought">When it was paid for last, also by that time; none if the store doesn't say.</param>
public sealed record SubscriptionInfo(string ProductId, DateTime Ends, DateTime? Bought = null)
{
    public bool IsSubscribed => PassedTime.Now < Ends;
}
