namespace Grimhold;

/// <summary>On a bubble: the next press takes it away, wherever it lands, and still does what it was meant for.</summary>
public sealed class ClosesAtPress : Component
{
    bool isFresh;

    protected override void OnEnabled() => isFresh = true;

    protected override void OnFrame()
    {
        if (Pointer.Pressed && !isFresh) Node.IsOn = false;
        isFresh = false;
    }
}
