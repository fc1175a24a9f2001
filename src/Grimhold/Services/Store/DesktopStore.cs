using static Grimhold.OrderBook;

namespace Grimhold;

/// <summary>The store of a desktop: it asks, charges nothing, and keeps its orders as a real one does.</summary>
public sealed class DesktopStore : IStore
{
    /// <summary>How the store behaves: as a real one does on a good day, or now and then.</summary>
    public enum Mood { Ok, Pending, Refused, Interrupted, Down }

    const string Name = "Desktop", Currency = "USD";

    public Mood mood;

    IReadOnlyList<Tariff> products = [];
    IStoreListener listener;
    OrderBook book = new();

    /// <summary>All orders, the oldest first.</summary>
    public IReadOnlyList<Order> History => book.orders;

    public IReadOnlyList<StoreProduct>? Start(IReadOnlyList<Tariff> products, IStoreListener listener)
    {
        if (mood == Mood.Down) return null;
        try { book = Read(); }
        catch (Exception e) when (SafeFile.IsRefusal(e))
        {
            Log.Line($"the store's history can't be read: {e.Message}");
            return null;
        }
        this.products = products;
        this.listener = listener;
        return [.. products.Select(product => new StoreProduct(product._productID, Math.Round((decimal)product._money, 2), Currency))];
    }

    public void Buy(Tariff product)
    {
        if (mood == Mood.Down) listener.OnPurchaseFailed(product._productID, PurchaseFailure.Unavailable);
        else if (Unfinished(product) is { } order) Finish(order);
        else PopupPurchase.Ask(product, agrees =>
        {
            if ((agrees ? Charge(product) : PurchaseFailure.Cancelled) is { } failure)
                listener.OnPurchaseFailed(product._productID, failure);
            else Deliver(book.orders[^1]);
        });
    }

    /// <summary>
    /// Finds what was paid for and has not come. It is asked for again by whoever thinks that the first time went wrong, and must not be
    /// charged twice: of what is bought for good, the second would bring nothing.
    /// </summary>
    Order? Unfinished(Tariff product)
    {
        book.Refresh();
        return book.orders.Find(order =>
            order.productId == product._productID && order.state != State.Confirmed && !listener.Has(order.orderId));
    }

    void Finish(Order order)
    {
        if (IsOpen(order)) Deliver(order);
        else listener.OnPurchaseFailed(order.productId, PurchaseFailure.Pending);
    }

    PurchaseFailure? Charge(Tariff product)
    {
        if (mood == Mood.Refused) return PurchaseFailure.Refused;
        book.Refresh();
        book.orders.Add(new()
        {
            orderId = Guid.NewGuid().ToString("N"),
            productId = product._productID,
            time = Clock.Write(Clock.Now),
            passed = PassedTime.Stamp,
            price = product.PriceText,
            state = mood == Mood.Pending ? State.Pending : State.Paid
        });
        if (book.Write())
            return mood switch { Mood.Pending => PurchaseFailure.Pending, Mood.Interrupted => PurchaseFailure.Interrupted, _ => null };
        book.orders.RemoveAt(book.orders.Count - 1);
        return PurchaseFailure.Refused;
    }

    void Deliver(Order order) => listener.ProcessPurchase(order.productId, Receipt.Write(Name, order.orderId, order.productId),
        order.state == State.Confirmed ? DayOf(order) : null);

    /// <summary>The day on which an order was paid, as the clock counts now. One to come was told by a wrong clock.</summary>
    static DateTime DayOf(Order order) =>
        TimeOf(order) is { } time && PassedTime.OnClock(time) is var day && day < Clock.Now ? day.Date : Clock.Now.Date;

    /// <summary>When an order was paid, by <see cref="PassedTime"/>.</summary>
    static DateTime? TimeOf(Order order) => Clock.TryRead(order.passed ?? order.time, out var time) ? time : null;

    public void Confirm(string transactionId)
    {
        book.Refresh();
        if (book.orders.Find(order => order.orderId == transactionId) is not { state: not State.Confirmed } open) return;
        open.state = State.Confirmed;
        open.isInCastle = true;
        book.Write();
    }

    public void DeliverOpenOrders()
    {
        book.Refresh();
        NoteWhatTheCastleHas();
        DeliverAll(order => IsOpen(order) || IsLost(order));
    }

    /// <summary>Notes also what a book of an earlier build does not say: only that can be missed later.</summary>
    void NoteWhatTheCastleHas()
    {
        var news = book.orders.FindAll(order => order is { state: State.Confirmed, isInCastle: false } && listener.Has(order.orderId));
        if (news.Count == 0) return;
        foreach (var order in news) order.isInCastle = true;
        book.Write();
    }

    public void LeaveCastle()
    {
        book.Refresh();
        if (book.orders.Count == 0) return;
        foreach (var order in book.orders) order.isInCastle = false;
        book.Write();
    }

    public void Restore(Action<bool> done)
    {
        book.Refresh();
        DeliverAll(order => IsOpen(order) || IsLost(order)
            || order.state == State.Confirmed && (SubscriptionOf(order) is { IsSubscribed: true } || IsForGood(order)));
        done(mood != Mood.Down);
    }

    bool IsForGood(Order order) => products.Any(product => product._productID == order.productId && listener.IsForGood(product));

    /// <summary>A payment that was on its way has arrived by the time somebody asks again.</summary>
    bool IsOpen(Order order) => order.state == State.Paid || order.state == State.Pending && mood != Mood.Pending;

    bool IsLost(Order order) => order.isInCastle && !listener.Has(order.orderId);

    void DeliverAll(Predicate<Order> due)
    {
        if (mood != Mood.Down) book.orders.FindAll(due).ForEach(Deliver);
    }

    public IEnumerable<SubscriptionInfo> Subscriptions() => book.orders
        .Where(order => order.state != State.Pending).Select(SubscriptionOf).OfType<SubscriptionInfo>()
        .GroupBy(info => info.ProductId, (_, all) => all.MaxBy(info => info.Ends)!);

    /// <summary>The subscription that an order has bought. Nothing renews itself here.</summary>
    SubscriptionInfo? SubscriptionOf(Order order) =>
        products.FirstOrDefault(product => product._productID == order.productId) is { IsSubscription: true } product
            && TimeOf(order) is { } bought
            ? new(order.productId, bought.AddDays(Tariff.DaysOf(product._id)), bought)
            : null;
}
