namespace Grimhold;

/// <summary>Popups that lie one above the other. The uppermost takes the presses; below it a shade covers the rest.</summary>
public abstract class PopupLayer : Component
{
    const float ShadeIn = 0.15f, ShadeOut = 0.2f;

    Tween fade;
    bool isDark;

    protected abstract CanvasGroup Shade { get; }

    /// <summary>The uppermost popup; those that are closing don't count.</summary>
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

    public void CloseAll()
    {
        while (Top is { } top) top.ClosePopup();
    }

    /// <summary>Puts something above the open popups.</summary>
    protected Node Add(string template) => Templates.Get(template).Copy(Node);

    /// <summary>
    /// Finds the popup that keeps its state from one showing to the next, open or not. A closed one that is outdated is given up.
    /// </summary>
    protected PopupController? FindKept(string template)
    {
        foreach (var node in Node.Children)
        {
            if (node.Name != template || node.Get<PopupController>() is not { _destroy: false } popup) continue;
            if (popup.IsOpen || !popup.IsOutdated) return popup;
            node.Destroy();
        }
        return null;
    }

    protected PopupController ShowKept(string template)
    {
        var popup = FindKept(template) ?? Add(template).Get<PopupController>()!;
        popup.Node.MoveToLast();
        popup.ShowPopup();
        return popup;
    }

    protected override void OnLateFrame()
    {
        var top = Top;
        if (top is not null)
        {
            int below = top.Node.Index - 1;
            if (Shade.Node.Index != below) Shade.Node.Index = Shade.Node.Index < below ? below : below + 1;
        }
        if (isDark == top is { IsSeen: true }) return;
        isDark = !isDark;
        fade.Stop();
        Shade.Node.IsOn = true;
        fade = Shade.FadeTo(isDark ? 1 : 0, isDark ? ShadeIn : ShadeOut).Real();
        if (!isDark) fade.Then(() => Shade.Node.IsOn = false);
    }
}
