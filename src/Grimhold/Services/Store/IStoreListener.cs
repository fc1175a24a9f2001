namespace Grimhold;

/// <summary>What a store tells the game.</summary>
public interface IStoreListener
{
    /// <summary>Takes an order that is paid. The receipt is JSON: see Receipt.</summary>
    /// <param name="bought">The day of an order that was confirmed before: it comes again, and its time does not begin anew.</param>
    void ProcessPurchase(string productId, string receipt, DateTime? bought = null);

    void OnPurchaseFailed(string productId, PurchaseFailure reason);

    /// <summary>Tells whether the save knows that an order was granted.</summary>
    bool Has(string transactionId);

    /// <summary>Tells whether a product is bought once and for good, so that restoring brings it back.</summary>
    bool IsForGood(Tariff product);
}
