namespace Grimhold;

/// The popup of the subscriptions.
public sealed class PopupSubUI : Component
{
    /// 0 draws one of the pages.
    public void ShowPopupVip(int page) { }
}
