using System.Globalization;

namespace Grimhold;

/// <summary>
/// The one door to the store. Screens call Buy; each order is granted here, once, whatever is open by then, and only when the
/// save has it is the store told to forget it. What a pack does is in the catalogue and in the classes made from PackRule.
/// </summary>
public sealed class IAPMoneyController : Component, IStoreListener
{
    /// <summary>Raised with true when the store has the word, and with false when it has answered.</summary>
    public Signal<bool> OnIapLoading { get; set; } = new();
    /// <summary>Raised after a purchase, which is granted and saved already: screens only follow.</summary>
    public Signal<Tariff> OnIapSuccess { get; set; } = new();
    /// <summary>Raised after a purchase that failed, with what the player was told.</summary>
    public Signal<string> OnIapFail { get; set; } = new();
    /// <summary>Raised after purchases were restored; with false if the store could not be asked.</summary>
    public Signal<bool> OnIapRestoreSuccess { get; set; } = new();

    [NotCopied] public readonly List<Tariff> AllPackageIAP = [];
    /// <summary>The subscriptions as the store had them at the start; the home screen takes them.</summary>
    [NotCopied] public readonly List<SubscriptionInfo> SubList = [];

    /// <summary>
    /// Orders that broke off at a start. They wait until the program begins again, or starts would follow each other for ever.
    /// </summary>
    [NotCopied] readonly HashSet<string> putOff = [];

    HashSet<string>? onSale;
    /// <summary>What was paid some time ago and has come by now. None while a purchase is shown as soon as it comes.</summary>
    List<Purchase>? late;

    static IStore Store => Platform.Now.Store;

    public static IAPMoneyController Instance() => Persistent.Service<IAPMoneyController>();

    public bool IsInitialized() => onSale is not null;

    public Tariff? GetTarrifWithID(int iapID) => AllPackageIAP.Find(tariff => tariff._id == iapID);
    public Tariff? GetProducId(string productId) => AllPackageIAP.Find(tariff => tariff._productID == productId);

    // ---------------------------------------------------------------- the start

    protected override void OnCreated()
    {
        foreach (var pack in ListIAPManager.GetInstance().listInAppIAP.listInAppModel)
            AllPackageIAP.Add(new(pack.packID, pack.packName, Dollars(pack.priceUSD), pack.storePackName, pack.coins, pack.gem));
        foreach (var box in Definitions.Get<ListTreaSureModelSave>().listTreaSureModel
            .Where(box => box.treasurePriceType == TreasurePriceType.IAP))
        {
            AllPackageIAP.Add(new(box.id + Tariff.OneCase, box.name, Dollars(box.x1Price), box.x1Pack));
            AllPackageIAP.Add(new(box.id + Tariff.FiveCases, box.name, Dollars(box.x5Price), box.x5Pack));
        }
        InitializePurchasing();

        static double Dollars(float price) => Math.Round(price, 2);
    }

    /// <summary>Starts the store unless it runs. One that was down is tried again whenever it is needed.</summary>
    bool InitializePurchasing()
    {
        if (IsInitialized()) return true;
        if (Store.Start(AllPackageIAP, this) is not { } products) return false;
        onSale = [.. products.Select(product => product.Id)];
        foreach (var (id, price, currency) in products)
            foreach (var tariff in AllPackageIAP.Where(tariff => tariff._productID == id))
            {
                tariff.realPrice = QuorlClientUtil.formatMoney(price, currency);
                tariff.storePrice = price;
                tariff.isoCurrencyCode = currency;
            }
        return true;
    }

    /// <summary>Grants what was paid and never arrived, once the save is read.</summary>
    public void CatchUp()
    {
        late = [];
        try
        {
            GrantLost();
            if (!InitializePurchasing()) return;
            SubList.Clear();
            SubList.AddRange(Store.Subscriptions());
            Store.DeliverOpenOrders();
        }
        finally
        {
            var came = late;
            late = null;
            if (came.Count > 0) ShowLate(came);
        }
    }

    static void ShowLate(List<Purchase> purchases)
    {
        Purchase.Show(purchases);
        Main.ShowAlertAutoHide(Texts.Get("purchase_delivered"));
    }

    // ---------------------------------------------------------------- buying

    public void Buy(int packID) => BuyConsumable(GetTarrifWithID(packID)?._productID ?? "");

    /// <summary>Buys any product, subscriptions too. The player is told whatever comes of it.</summary>
    public void BuyConsumable(string productId)
    {
        OnIapLoading.Raise(true);
        if (InitializePurchasing() && onSale!.Contains(productId) && Understand(productId) is { } purchase) Store.Buy(purchase.Tariff);
        else OnPurchaseFailed(productId, PurchaseFailure.Unavailable);
    }

    public void RestorePurchases()
    {
        if (InitializePurchasing()) Store.Restore(OnIapRestoreSuccess.Raise);
        else OnIapRestoreSuccess.Raise(false);
    }

    /// <summary>Grants a purchase that the game server says was lost. It names it only once. False if nothing could be granted.</summary>
    public bool GrantLost(string productId)
    {
        if (Understand(productId) is null) return false;
        LostOrders.Lines = [.. LostOrders.Lines, $"{productId} lost-{Guid.NewGuid():N}"];
        return GrantLost();
    }

    /// <summary>Grants lost purchases. False if one of them still does not come.</summary>
    bool GrantLost()
    {
        var waiting = LostOrders.Lines;
        if (waiting.Count == 0 || waiting.RemoveAll(HasCome) == 0) return waiting.Count == 0;
        LostOrders.Lines = waiting;
        return waiting.Count == 0;

        bool HasCome(string line) => !Db.IsStopped && line.Split(' ') is [var product, var order, .. var day]
            && (Has(order) || Grant(product, order, CurrencySource.ServerSend, Read(day)) is not null);

        static DateTime? Read(string[] day)
        {
            if (day is not [var text] || !Clock.TryRead(text, out var bought)) return null;
            return bought < Clock.Now ? bought : Clock.Now.Date; // the other machine's clock can have stood in a year to come
        }
    }

    public bool Has(string transactionId) => IAPStoreManager.GetInstance().WasGranted(transactionId);

    public void ProcessPurchase(string productId, string receipt, DateTime? bought = null)
    {
        if (Db.IsStopped) return; // the start to which the player is on his way asks for it again
        if (Receipt.OrderId(receipt) is not { } order)
        {
            Log.Line($"the receipt for {productId} is not understood");
            OnPurchaseFailed(productId, PurchaseFailure.Interrupted);
        }
        else if (Has(order) || Grant(productId, order, CurrencySource.IAP, bought) is not null)
        {
            OnIapLoading.Raise(false);
            Db.WhenKept(() => Store.Confirm(order)); // if the game ends before, the order comes again, and the ledger knows it
        }
        else if (!Db.IsStopped) OnPurchaseFailed(productId, PurchaseFailure.Interrupted);
    }

    public bool IsForGood(Tariff product) => new Purchase(product).IsForGood;

    Purchase? Understand(string productId)
    {
        var found = int.TryParse(productId, CultureInfo.InvariantCulture, out int pack) ? GetTarrifWithID(pack) : GetProducId(productId);
        var purchase = found is { } tariff ? new Purchase(tariff) : null;
        if ((purchase is null ? "it is unknown" : purchase.Fault()) is not { } fault) return purchase;
        Log.Line($"the product \"{productId}\" can't be granted: {fault}");
        return null;
    }

    Purchase? Grant(string productId, string order, CurrencySource source, DateTime? bought = null)
    {
        if (putOff.Contains(order) || Understand(productId) is not { } purchase) return null;
        try { purchase.Grant(order, source, bought); }
        catch (Exception e)
        {
            Log.Error($"granting {productId}", e);
            if (late is not null) putOff.Add(order);
            Main.BeginAnew();
            return null;
        }
        if (purchase.IsSpent) return purchase;
        purchase.Count(isNew: bought is null);
        OnIapSuccess.Raise(purchase.Tariff);
        if (late is null) purchase.Show();
        else late.Add(purchase);
        return purchase;
    }

    public void OnPurchaseFailed(string productId, PurchaseFailure reason)
    {
        Log.Line($"the purchase of \"{productId}\" ended: {reason}");
        var text = reason switch
        {
            PurchaseFailure.Cancelled => Texts.Get("purchase_cancelled"),
            PurchaseFailure.Unavailable => Texts.Get("purchase_unavailable"),
            PurchaseFailure.Pending => Texts.Get("purchase_pending"),
            PurchaseFailure.Interrupted => Texts.Get("purchase_not_granted"),
            _ => Texts.Get("purchase_failed")
        };
        OnIapLoading.Raise(false);
        OnIapFail.Raise(text);
        if (reason == PurchaseFailure.Cancelled) Main.ShowAlertAutoHide(text); // the player knows: no button to press for that
        else Main.ShowAlert("", text);
    }
}
