namespace Grimhold.Engine;

/// <summary>A text or picture that is only seen where the window has room for it, or only where it has none.</summary>
public sealed class WideOnly : Component
{
    /// <summary>Free on each side of the column, in design pixels; as it is, enough for the names beside the switches of a battle.</summary>
    public float needs = 490;
    public bool without;
    public Renderer shown;

    protected internal override void OnEnabled() => OnFrame();
    protected internal override void OnFrame() => shown.IsOn = Outward.Room >= needs != without;
}
