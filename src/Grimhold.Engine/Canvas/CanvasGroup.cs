namespace Grimhold.Engine;

/// <summary>Fades a tree of widgets, disables its controls, or lets the pointer through.</summary>
public sealed class CanvasGroup : Component, ITinted
{
    public float Alpha { get; set; } = 1;
    public bool IsInteractable { get; set; } = true;
    public bool TakesPointer { get; set; } = true;

    /// <summary>The group's alpha in the form that FadeTo needs; only the alpha of the colour counts.</summary>
    [NotCopied]
    public Color Tint
    {
        get => Color.White * Alpha;
        set => Alpha = value.A / 255f;
    }
}
