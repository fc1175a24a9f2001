namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupEndless() => PopupManager.OpenKept("PopupEndlessDescription");
}
