/*
 * Ask opens the popup, fills in the product's name and price and keeps the callback. The buy
 * button answers yes, closing answers no, and while the popup is enabled it asks for battle speed
 * 0.
 */
namespace Grimhold;

/// <summary>The desktop store's question. Closed in any other way than by its buy button, the answer is no.</summary>
public sealed class PopupPurchase : Component
{
    const string Pause = "purchase";

    public PopupController popupController;
    public Label lblContent;

    Action<bool>? answer;

    public static void Ask(Tariff product, Action<bool> answer)
    {
        var question = PopupManager.Open("PopupPurchase").Get<PopupPurchase>()!;
        question.lblContent.Text = Texts.Format("purchase_question", Texts.Get(product._name), product.PriceText);
        question.answer = answer;
    }

    protected override void OnCreated() => popupController.Closed += () => Answer(false);
    protected override void OnEnabled() => BattleSpeed.Ask(Pause, 0);
    protected override void OnDisabled() => BattleSpeed.Drop(Pause);

    public void BuyAction() => Answer(true);

    public void HistoryAction() => PopupManager.Open("PopupPurchaseHistory");

    void Answer(bool agrees)
    {
        if (answer is not { } tell) return;
        // Cleared before the popup closes: Closed also leads here with a no, which must find no
        // callback left after a yes.
        answer = null;
        popupController.ClosePopup();
        tell(agrees);
    }
}
