namespace Grimhold;

/// <summary>Lets the next press take a bubble away, wherever it lands; the press still does what it was meant for.</summary>
public sealed class ClosesAtPress : Component
{
    /// <summary>
    /// The node that the bubble explains. A press there waits for the click, which takes the bubble away instead of showing it anew.
    /// </summary>
    Node? icon;
    bool isFresh;

    protected override void OnEnabled() => isFresh = true;

    /// <summary>Opens the bubble for what was clicked, or closes it if that is explained already.</summary>
    public void Toggle(Node clicked)
    {
        Node.IsOn = !Node.IsOn || icon != clicked;
        icon = clicked;
    }

    protected override void OnFrame()
    {
        if (Pointer.Pressed && !isFresh && !(icon.OrNull() is { } own && Pointer.Presses(own))) Node.IsOn = false;
        isFresh = false;
    }
}
