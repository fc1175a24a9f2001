namespace Grimhold;

/// <summary>A service that sells. It keeps each paid order, and delivers it again, until the game has confirmed it.</summary>
public interface IStore
{
    /// <summary>Makes the products known and answers those that are on sale, with their prices; none if the store is down.</summary>
    IReadOnlyList<StoreProduct>? Start(IReadOnlyList<Tariff> products, IStoreListener listener);

    /// <summary>Sells a product. It ends in one call of the listener.</summary>
    void Buy(Tariff product);

    void Confirm(string transactionId);

    /// <summary>Delivers what is paid and not confirmed, and what the player's castle had and has lost with a damaged save.</summary>
    void DeliverOpenOrders();

    /// <summary>The player starts over: what his old castle had does not come into the new one by itself.</summary>
    void LeaveCastle();

    /// <summary>
    /// Restores what was paid: purchases that never arrived or were lost, the subscriptions that still run, and what was bought for good.
    /// </summary>
    void Restore(Action<bool> done);

    /// <summary>The subscriptions that were ever bought, each as it stands now.</summary>
    IEnumerable<SubscriptionInfo> Subscriptions();
}
