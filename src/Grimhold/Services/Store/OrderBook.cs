using System.Text;
using System.Text.Json;

namespace Grimhold;

/// <summary>
/// The desktop store's history, "store.json", and a copy of it. It lies beside the save, as a real store's lies outside the game. Its last
/// line is a check sum: one changed letter would make another order.
/// </summary>
public sealed class OrderBook
{
    public enum State { Pending, Paid, Confirmed }

    public sealed class Order
    {
        public string orderId = "", productId = "", time = "", price = "";
        /// <summary>The time at which the order was paid, by <see cref="PassedTime"/>; none in books of earlier builds.</summary>
        public string? passed;
        public State state;
        /// <summary>Whether it is in the player's castle, and comes again if that loses it.</summary>
        public bool isInCastle;
    }

    const string SumMark = "\n// ";

    public List<Order> orders = [];

    static string Path => DataFolder.PathOf("store.json");
    static string CopyPath => Path + ".copy";

    public static OrderBook Read()
    {
        var book = Read(Path);
        if (book is not null && File.Exists(CopyPath)) return book;
        book ??= ReadCopy();
        if (book.orders.Count > 0) book.Write();
        return book;
    }

    /// <summary>
    /// Takes over what has come into the file since: another machine can have sold something in the same folder. What only this book has
    /// stays, for the disk can be away, or an older one.
    /// </summary>
    public void Refresh()
    {
        try
        {
            var there = Read().orders;
            orders = [.. there, .. orders.Where(own => !there.Exists(order => order.orderId == own.orderId))];
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Line($"the store's history can't be read now: {e.Message}"); }
    }

    static OrderBook ReadCopy()
    {
        var copy = Read(CopyPath);
        if (File.Exists(Path))
            SaveRepair.GetInstance().others.AddRange(Texts.Get(copy is null ? "purchases_lost" : "purchases_from_copy"),
                Texts.Format("damaged_file_is", DataFolder.Breakable(SafeFile.SetAside(Path))));
        return copy ?? new();
    }

    /// <summary>Reads a file; none if it is missing or damaged.</summary>
    static OrderBook? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            var text = SafeFile.ReadText(path);
            int end = text.LastIndexOf(SumMark, StringComparison.Ordinal);
            if (end >= 0 && text != WithSum(text[..end])) throw new JsonException("its check sum is another");
            var book = Json.Read<OrderBook>(text);
            book.orders.RemoveAll(order => order is null);
            return book;
        }
        catch (JsonException e)
        {
            Log.Line($"the store's history {path} is damaged: {e.Message}");
            return null;
        }
    }

    static string WithSum(string text) => text + SumMark + OstrelHelper.GenMacSignature(text);

    /// <summary>Writes the book and its copy. False if the book can't be written.</summary>
    public bool Write()
    {
        var content = Encoding.UTF8.GetBytes(WithSum(Json.Write(this, indented: true)));
        if (!TryReplace(Path, content)) return false;
        TryReplace(CopyPath, content);
        return true;
    }

    static bool TryReplace(string path, byte[] content)
    {
        try
        {
            SafeFile.Replace(path, content);
            return true;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e))
        {
            Log.Line($"the store's history can't be written: {e.Message}");
            return false;
        }
    }
}
