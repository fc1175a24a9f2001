namespace Grimhold;

/// <summary>What a store tells the game.</summary>
public interface IStoreListener
{
    /// <summary>Takes an order that is paid. The receipt is JSON: see Receipt.</summary>
    void ProcessPurchase(string productId, string receipt);

    void OnPurchaseFailed(string productId, PurchaseFailure reason);

    /// <summary>Tells whether a product is bought once and for good, so that restoring brings it back.</summary>
    bool IsForGood(Tariff product);
}
