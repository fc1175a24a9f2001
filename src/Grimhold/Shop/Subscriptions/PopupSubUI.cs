namespace Grimhold;

/// <summary>The popup of the subscriptions.</summary>
public sealed class PopupSubUI : Component
{
    /// <summary>0 draws one of the pages.</summary>
    public void ShowPopupVip(int page) { }
}
