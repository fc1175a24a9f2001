namespace Grimhold.Engine;

/// <summary>Fades a tree of widgets, disables its controls, or lets the pointer through.</summary>
public sealed class CanvasGroup : Component, ITinted
{
    public float Alpha { get; set; } = 1;
    public bool IsInteractable { get; set; } = true;
    public bool TakesPointer { get; set; } = true;

    /// <summary>For FadeTo; only the alpha counts.</summary>
    [NotCopied]
    public Color Tint
    {
        get => Color.White * Alpha;
        set => Alpha = value.A / 255f;
    }
}
