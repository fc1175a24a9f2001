namespace Grimhold;

/// <summary>A question with one or two answers; either closes it.</summary>
public sealed class PopupConfirmController : Component
{
    public Label lblTitle, lblContent, lblBtnYes, lblbtnNo;
    public Button btnNo;
    /// <summary>Closes a question of which both answers do something.</summary>
    public Node btnClose;
    public Image imgBtnYes;

    [NotCopied] public Action? yesAction, noAction;

    public void ShowPopupConfirm(string title, string content, string btnYesTitle, string btnNoTitle, bool showBtnNo)
    {
        lblTitle.Text = title;
        lblContent.Text = content;
        if (!string.IsNullOrEmpty(btnYesTitle)) lblBtnYes.Text = btnYesTitle;
        if (!string.IsNullOrEmpty(btnNoTitle)) lblbtnNo.Text = btnNoTitle;
        btnNo.Node.IsOn = showBtnNo;
    }

    public void YesAction() => Answer(yesAction);
    public void NoAction() => Answer(noAction);

    void Answer(Action? action)
    {
        this.CloseOwnPopup();
        action?.Invoke();
    }
}
