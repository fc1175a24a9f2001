namespace Grimhold;

/// The popups that all scenes share, one above the other. The uppermost takes the presses; below it a shade covers the rest.
public sealed class PopupManager : Component
{
    const float ShadeIn = 0.15f, ShadeOut = 0.2f;

    /// The shade.
    public CanvasGroup transparent;

    Tween fade;
    bool isDark;

    public static PopupManager Instance => Persistent.Get<PopupManager>();

    /// Makes a popup for one showing. None as long as there is no template of that name: then nothing opens.
    public static PopupController? Open(string template)
    {
        if (Make(template)?.Get<PopupController>() is not { } popup) return null;
        popup._destroy = true;
        popup.ShowPopup();
        return popup;
    }

    /// A popup that keeps its state from one showing to the next.
    public static PopupController? OpenKept(string template)
    {
        var popup = Kept(template) ?? Make(template)?.Get<PopupController>();
        popup?.Node.MoveToLast();
        popup?.ShowPopup();
        return popup;
    }

    /// The one that OpenKept has made, open or not.
    public static PopupController? Kept(string template)
    {
        foreach (var node in Instance.Node.Children)
            if (node.Name == template && node.Get<PopupController>() is { _destroy: false } popup) return popup;
        return null;
    }

    /// Puts something above the open popups.
    public static Node? Make(string template)
    {
        if (Templates.Exists(template)) return Templates.Get(template).Copy(Instance.Node);
        Log.Once($"there is no popup \"{template}\" yet");
        return null;
    }

    /// The uppermost one; those that are closing don't count.
    public PopupController? Top
    {
        get
        {
            for (int i = Node.ChildCount - 1; i >= 0; i--)
                if (Node.Child(i).Get<PopupController>() is { IsOpen: true } popup) return popup;
            return null;
        }
    }

    public bool CloseTop()
    {
        if (Top is not { } top) return false;
        top.ClosePopup();
        return true;
    }

    protected override void OnLateFrame()
    {
        var top = Top;
        if (top is not null)
        {
            int below = top.Node.Index - 1;
            if (transparent.Node.Index != below) transparent.Node.Index = transparent.Node.Index < below ? below : below + 1;
        }
        if (isDark == top is not null) return;
        isDark = !isDark;
        fade.Stop();
        transparent.Node.IsOn = true;
        fade = transparent.FadeTo(isDark ? 1 : 0, isDark ? ShadeIn : ShadeOut).Real();
        if (!isDark) fade.Then(() => transparent.Node.IsOn = false);
    }
}
