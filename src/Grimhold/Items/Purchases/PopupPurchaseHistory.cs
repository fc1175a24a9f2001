namespace Grimhold;

/// <summary>The orders of the desktop's store, the newest first.</summary>
public sealed class PopupPurchaseHistory : Component
{
    public CellList listOrders;
    public Node empty;

    protected override void OnStarted()
    {
        var orders = (Platform.Now.Store as DesktopStore)?.History ?? [];
        listOrders.Show(orders.Reverse(), (OrderRow row, OrderBook.Order order) => row.Show(order));
        empty.IsOn = orders.Count == 0;
    }
}
