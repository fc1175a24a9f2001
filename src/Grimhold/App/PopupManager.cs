namespace Grimhold;

/// <summary>The popups that all scenes share. Its canvas outlives the scenes.</summary>
public sealed class PopupManager : PopupLayer
{
    /// <summary>The shade that covers the rest of the screen below the uppermost popup.</summary>
    public CanvasGroup transparent;

    protected override CanvasGroup Shade => transparent;

    public static PopupManager Instance => Persistent.Get<PopupManager>();

    /// <summary>Makes a popup for one showing.</summary>
    public static PopupController Open(string template)
    {
        var popup = CreateNewInstance(template).Get<PopupController>()!;
        popup._destroy = true;
        popup.ShowPopup();
        return popup;
    }

    /// <summary>Opens a popup that keeps its state from one showing to the next.</summary>
    public static PopupController OpenKept(string template) => Instance.ShowKept(template);

    /// <summary>The popup that OpenKept has made, open or not.</summary>
    public static PopupController? Kept(string template) => Instance.FindKept(template);

    /// <summary>Puts something above the open popups; a popup among it still has to be shown.</summary>
    public static Node CreateNewInstance(string template) => Instance.Add(template);
}
