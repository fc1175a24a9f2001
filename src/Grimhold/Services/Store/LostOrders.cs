namespace Grimhold;

/// <summary>
/// What was paid for and has not come into this save: a line for each, with the product and the order. For what was granted in another
/// castle it has the number of the pack, the order and the day. The ledger keeps each from coming twice.
/// </summary>
static class LostOrders
{
    const string Key = "store.lost";

    static readonly Stored<string> lines = Stored.Text(Key);

    public static List<string> Lines
    {
        get => Split(lines.Value);
        set => lines.Value = string.Join('\n', value);
    }

    /// <summary>
    /// Notes what was bought in a castle that gives way to this one: the player has paid for it, whichever of the two stands.
    /// </summary>
    public static void AddFrom(IEnumerable<IAPStoreDBModel> ledger) => Lines = [.. Lines, .. ledger.Select(Line)];

    /// <summary>Carries what was bought and what is still to come over into a save whose rows were just replaced.</summary>
    public static Action<SaveConnection> Carrier()
    {
        List<string> own = [.. Lines, .. IAPStoreManager.GetInstance().listIapStoreDBModel.Select(Line)];
        return db =>
        {
            if (own.Count > 0) db.SetProperty(Key, string.Join('\n', Split(db.Property(Key) ?? "").Union(own)));
        };
    }

    static string Line(IAPStoreDBModel row) => $"{row.packID} {row.transactionID} {row.timeBuy}";
    static List<string> Split(string text) => [.. text.Split('\n', StringSplitOptions.RemoveEmptyEntries)];
}
