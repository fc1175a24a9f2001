namespace Grimhold.Engine;

/// Nothing below this node is drawn outside its box.
public sealed class Mask : Component
{
    /// Keeps this much more free, in design pixels.
    public float Margin { get; set; }
}
