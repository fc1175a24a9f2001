namespace Grimhold;

/// <summary>
/// What was paid for and has not come into this save: a line for each, with the product and the order. For what was granted in another
/// castle it has the number of the pack, the order and the day. The ledger keeps each from coming twice. The operator's gifts have lines of
/// their own.
/// </summary>
static class LostOrders
{
    /// <summary>Stands in the ledger where a purchase has the number of its pack.</summary>
    public const int GiftPack = -1;

    const string Key = "store.lost", GiftKey = "gifts.lost";

    static readonly Stored<string> lines = Stored.Text(Key), gifts = Stored.Text(GiftKey);

    public static List<string> Lines
    {
        get => Split(lines.Value);
        set => lines.Value = string.Join('\n', value);
    }

    /// <summary>The orders of gifts that are still to be given: each tells what is in it.</summary>
    public static List<string> Gifts
    {
        get => Split(gifts.Value);
        set => gifts.Value = string.Join('\n', value);
    }

    /// <summary>
    /// Notes what came into a castle that gives way to this one: the player has paid for it, or was given it, whichever of the two stands.
    /// </summary>
    public static void AddFrom(IEnumerable<IAPStoreDBModel> ledger)
    {
        var rows = ledger.ToLookup(IsGift);
        Lines = [.. Lines, .. rows[false].Select(Line)];
        Gifts = [.. Gifts, .. rows[true].Select(row => row.transactionID!)];
    }

    /// <summary>Carries what was bought or given and what is still to come over into a save whose rows were just replaced.</summary>
    public static Action<SaveConnection> Carrier()
    {
        var rows = IAPStoreManager.GetInstance().listIapStoreDBModel.ToLookup(IsGift);
        List<string> ownOrders = [.. Lines, .. rows[false].Select(Line)];
        List<string> ownGifts = [.. Gifts, .. rows[true].Select(row => row.transactionID!)];
        return db =>
        {
            Carry(db, Key, ownOrders);
            Carry(db, GiftKey, ownGifts);
        };
    }

    static void Carry(SaveConnection db, string key, List<string> own)
    {
        if (own.Count > 0) db.SetProperty(key, string.Join('\n', Split(db.Property(key) ?? "").Union(own)));
    }

    static bool IsGift(IAPStoreDBModel row) => row.packID == GiftPack;
    static string Line(IAPStoreDBModel row) => $"{row.packID} {row.transactionID} {row.timeBuy}";
    static List<string> Split(string text) => [.. text.Split('\n', StringSplitOptions.RemoveEmptyEntries)];
}
