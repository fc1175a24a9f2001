namespace Grimhold;

/// The popups that all scenes share. Its canvas outlives the scenes.
public sealed class PopupManager : PopupLayer
{
    /// The shade.
    public CanvasGroup transparent;

    protected override CanvasGroup Shade => transparent;

    public static PopupManager Instance => Persistent.Get<PopupManager>();

    /// Makes a popup for one showing. None as long as there is no template of that name: then nothing opens.
    public static PopupController? Open(string template)
    {
        if (CreateNewInstance(template)?.Get<PopupController>() is not { } popup) return null;
        popup._destroy = true;
        popup.ShowPopup();
        return popup;
    }

    /// A popup that keeps its state from one showing to the next.
    public static PopupController? OpenKept(string template) => Instance.ShowKept(template);

    /// The one that OpenKept has made, open or not.
    public static PopupController? Kept(string template) => Instance.FindKept(template);

    /// Puts something above the open popups; a popup among it still has to be shown.
    public static Node? CreateNewInstance(string template) => Instance.Add(template);
}
