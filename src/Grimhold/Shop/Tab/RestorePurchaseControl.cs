namespace Grimhold;

/// <summary>
/// The button that fetches what was paid for and never came: the game server names one such purchase, or sends the game to the store.
/// </summary>
public sealed class RestorePurchaseControl : Component
{
    const int AskStore = 1;

    public Button btnRestore;

    protected override void OnEnabled() => btnRestore.IsInteractable = true;

    public void RestoreAction()
    {
        btnRestore.IsInteractable = false;
        // The server names a purchase only once, so the answer is taken even if this screen is gone by then.
        LostPurchases.Ask().Then(reply =>
        {
            btnRestore.OrNull()?.IsInteractable = true;
            Main.ShowAlertAutoHide(Restore(reply));
        });
    }

    /// <summary>Takes over what the server has answered, and tells what the player is to read.</summary>
    static string Restore(ServerReply? reply)
    {
        var (store, ledger) = (IAPMoneyController.Instance(), IAPStoreManager.GetInstance().listIapStoreDBModel);
        int before = ledger.Count;
        switch (reply?.Status)
        {
            case null: return Texts.Get("no_connection");
            case ServerReply.Ok when !store.GrantLost(reply.Text("data") ?? ""): return Texts.Get("purchase_unavailable");
            case AskStore:
                store.RestorePurchases();
                if (!store.IsInitialized()) return Texts.Get("purchase_unavailable");
                break;
        }
        return Texts.Get(ledger.Count > before ? "restore_done" : "restore_nothing");
    }
}
