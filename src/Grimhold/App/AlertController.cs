namespace Grimhold;

/// <summary>The popup for a message, or for the question whether to leave.</summary>
public sealed class AlertController : Component
{
    public Label lblTitle, lblContent;

    public void ShowAlert(string title, string content)
    {
        lblTitle.Node.IsOn = title.Length > 0;
        lblTitle.Text = title;
        lblContent.Text = content;
    }

    public void QuitGameAction() => GameWindow.Now?.Exit();
    public void ShowShopCoins() => Main.ShowPopupExchangeGem();
    public void ShowShopCash() => Main.ShowPopupMoney();
}
