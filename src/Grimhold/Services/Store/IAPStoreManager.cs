using System.Globalization;

namespace Grimhold;

/// <summary>The ledger: a row for each purchase that was granted.</summary>
public sealed class IAPStoreManager : Store<IAPStoreManager>
{
    /// <summary>The orders whose rows are gone, as their packs are sold anew.</summary>
    static readonly Stored<string> past = Stored.Text("store.past");

    public List<IAPStoreDBModel> listIapStoreDBModel = [];

    protected override void Load() => listIapStoreDBModel = Db.Table<IAPStoreDBModel>();

    /// <summary>Tells whether a pack was ever bought.</summary>
    public bool CheckIAPPackage(int packageID) => listIapStoreDBModel.Exists(row => row.packID == packageID);

    /// <summary>The days on which a pack was bought. One that is still to come was told by a wrong clock, and counts as today.</summary>
    public IEnumerable<DateTime> DaysOf(int packageID) => listIapStoreDBModel.Where(row => row.packID == packageID)
        .Select(row => Clock.TryRead(row.timeBuy, out var day) && day < Clock.Now ? day : Clock.Now.Date);

    /// <summary>Tells whether an order was ever granted, in this season or another.</summary>
    public bool WasGranted(string transactionID) => CheckTranslationID(transactionID) || past.Value.Split(' ').Contains(transactionID);

    /// <summary>Tells whether there is a row of an order.</summary>
    public bool CheckTranslationID(string transactionID) => listIapStoreDBModel.Exists(row => row.transactionID == transactionID);

    public IAPStoreDBModel NewIAPTransaction(string transactionId, int packId, string price, DateTime? bought = null)
    {
        var row = new IAPStoreDBModel
        {
            id = listIapStoreDBModel.Select(known => known.id).DefaultIfEmpty().Max() + 1,
            packID = packId,
            transactionID = transactionId,
            timeBuy = (bought ?? Clock.Now).ToString(Clock.DayFormat, CultureInfo.InvariantCulture),
            price = price
        };
        Db.Insert(row);
        listIapStoreDBModel.Add(row);
        return row;
    }

    /// <summary>Notes an order that has no row, so that it never comes again.</summary>
    public void NotePast(string? transactionID) => past.Value = $"{past.Value} {transactionID}".Trim();

    /// <summary>Lets a pack count as never bought: a new season offers it again.</summary>
    public void RemoveTransactionID(int packageID)
    {
        foreach (var row in listIapStoreDBModel.FindAll(row => row.packID == packageID))
        {
            NotePast(row.transactionID);
            Db.Delete(row);
            listIapStoreDBModel.Remove(row);
        }
    }
}
