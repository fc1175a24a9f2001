using System.Text.Json;

namespace Grimhold;

/// <summary>A store's proof of payment: JSON within JSON within JSON, with the order's id at the bottom.</summary>
static class Receipt
{
    sealed class Outer
    {
        public string Store = "", TransactionID = "", Payload = "";
    }

    sealed class Payload
    {
        public string json = "";
    }

    sealed class Order
    {
        public string orderId = "", productId = "";
    }

    public static string Write(string store, string orderId, string productId) => Json.Write(new Outer
    {
        Store = store,
        TransactionID = orderId,
        Payload = Json.Write(new Payload { json = Json.Write(new Order { orderId = orderId, productId = productId }) })
    });

    /// <summary>The one id by which ledger and store know the purchase; none if the receipt is not understood.</summary>
    public static string? OrderId(string receipt)
    {
        try
        {
            var order = Json.Read<Order>(Json.Read<Payload>(Json.Read<Outer>(receipt).Payload).json);
            return order.orderId.Length > 0 ? order.orderId : null;
        }
        catch (JsonException) { return null; }
    }
}
