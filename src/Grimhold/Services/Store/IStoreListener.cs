namespace Grimhold;

/// <summary>What a store tells the game.</summary>
public interface IStoreListener
{
    /// <summary>An order is paid. The receipt is JSON: see Receipt.</summary>
    void ProcessPurchase(string productId, string receipt);

    void OnPurchaseFailed(string productId, PurchaseFailure reason);
}
