namespace Grimhold;

/// <summary>Messages and questions. What opens the popups of a feature is a part of this class in that feature's folder.</summary>
public sealed partial class MainController
{
    Node? loadingPopup;
    AlertController? curAlertPopup;

    /// <summary>Opens a popup and answers the component that fills it.</summary>
    static T Open<T>(string template) where T : Component => PopupManager.Open(template).Get<T>()!;
    static T OpenKept<T>(string template) where T : Component => PopupManager.OpenKept(template).Get<T>()!;

    // ---------------------------------------------------------------- messages and questions

    /// <summary>Shows a message. An alert that is still open takes over the new text.</summary>
    public void ShowAlert(string title, string content)
    {
        if (curAlertPopup.OrNull() is { } open && open.Get<PopupController>()!.IsOpen) open.Node.MoveToLast();
        else curAlertPopup = Open<AlertController>("PopupSystemsAlert");
        curAlertPopup!.ShowAlert(title, content);
    }

    /// <summary>Shows a short notice that takes no presses and goes by itself.</summary>
    public void ShowAlertAutoHide(string content) =>
        PopupManager.CreateNewInstance("AlertAutoHide").Get<AlertAutoHideControl>()!.ShowAlert(content);

    public void ShowAlertNoGem() => ShowLack("PopupSystemsNoGem", Habits.GemRefusals);
    public void ShowAlertNoCoins() => ShowLack("PopupSystemsNoCoins", Habits.CoinRefusals);

    static void ShowLack(string alert, string counter)
    {
        Habits.Count(counter);
        PopupManager.Open(alert);
    }

    public void ShowPopupMoney() => PopupManager.Open("PopupSystemsMoneyNew");
    public void ShowPopupExchangeGem() => PopupManager.Open("PopupSystemsChangeGem");

    /// <summary>Shows the notice that an ad is being loaded. Whoever loads it closes the notice, or lets it say that none came.</summary>
    public AlertAdsController ShowAlertVideoAds() => Open<AlertAdsController>("PopupSystemsAlertAds");

    /// <summary>Closes with either answer. Texts left empty are those of the template.</summary>
    /// <param name="loses">Yes takes something away that does not come back.</param>
    public void ShowPopupConfirm(string title, string content, string btnYes = "", Action? yesAction = null, Action? noAction = null,
        string btnNo = "", bool showBtnNo = true, bool loses = false)
    {
        var question = Open<PopupConfirmController>("PopupSystemsConfirm");
        question.ShowPopupConfirm(title, content, btnYes, btnNo, showBtnNo);
        question.yesAction = yesAction;
        question.noAction = noAction;
        question.btnClose.IsOn = noAction is not null;
        if (loses) question.imgBtnYes.Sprite = Sprites.Get("ui/button_danger");
    }

    /// <summary>From so many gems on a button that takes them asks first.</summary>
    const int ManyGems = 100;

    /// <summary>Lets the player buy, after a question if it takes many gems. Whoever can't pay is told so by the wallet.</summary>
    /// <param name="buy">Pays and gives.</param>
    public void AskToPay(Action buy, params Price[] prices)
    {
        var gems = Price.Gems(prices.Where(price => price.Currency == Currency.Gems).Sum(price => price.Amount));
        if (gems.Amount < ManyGems || !Wallet.CanPay(prices)) buy();
        else ShowPopupConfirm("", Texts.Format("offer_buy_gems", gems), Texts.Get("buy"), buy);
    }

    public void ShowPopupQuitGame() => PopupManager.Open("PopupSystemsQuitGame");

    /// <summary>Shows or hides the cover that keeps presses away while something takes long.</summary>
    public void ShowPopupLoading(bool show)
    {
        if (loadingPopup != null) loadingPopup.IsOn = show;
        else if (show)
        {
            loadingPopup = Templates.Get("LoadingOverlay").Copy();
            loadingPopup.Persist();
        }
    }

    // ---------------------------------------------------------------- the game itself

    const string Settings = "PopupSystemsSettings";

    [Opens(Settings)]
    public void ShowPopupSettings() => PopupManager.Open(Settings);

    public void ShowPopupRate() => PopupManager.OpenKept("PopupRating");
}
