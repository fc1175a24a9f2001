namespace Grimhold;

/// <summary>The row of an order in the store's history.</summary>
public sealed class OrderRow : Component
{
    public Label lblTitle, lblTime, lblPrice;
    /// <summary>The sign of the order: a tick for what has arrived, a clock for what is still to come.</summary>
    public Image imgIcon;

    public void Show(OrderBook.Order order)
    {
        lblTitle.Text = IAPMoneyController.Instance().GetProducId(order.productId) is { } product ? Texts.Get(product._name) : "?";
        lblTime.Text = Clock.TryRead(order.time, out var time) ? Clock.Show(time) : "";
        lblPrice.Text = ServerReply.Plain(order.price);
        imgIcon.Sprite = Sprites.Get(order.state == OrderBook.State.Confirmed ? "ui/icon_done" : "ui/icon_clock");
    }
}
