using System.Text;
using System.Text.Json;

namespace Grimhold;

/// <summary>The desktop store's history, "store.json". It lies beside the save, as a real store's lies outside the game.</summary>
public sealed class OrderBook
{
    public enum State { Pending, Paid, Confirmed }

    public sealed class Order
    {
        public string orderId = "", productId = "", time = "", price = "";
        /// <summary>The time at which the order was paid, by <see cref="PassedTime"/>; none in books of earlier builds.</summary>
        public string? passed;
        public State state;
    }

    public List<Order> orders = [];

    static string Path => DataFolder.PathOf("store.json");

    public static OrderBook Read()
    {
        if (!File.Exists(Path)) return new();
        try
        {
            var book = Json.Read<OrderBook>(File.ReadAllBytes(Path));
            book.orders.RemoveAll(order => order is null);
            return book;
        }
        catch (JsonException e)
        {
            Log.Line($"the store's history is damaged and begins anew ({e.Message}); the old file is now {SafeFile.SetAside(Path)}");
            return new();
        }
    }

    /// <summary>Writes the book. False if the file can't be written.</summary>
    public bool Write()
    {
        try
        {
            SafeFile.Replace(Path, Encoding.UTF8.GetBytes(Json.Write(this, indented: true)));
            return true;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e))
        {
            Log.Line($"the store's history can't be written: {e.Message}");
            return false;
        }
    }
}
