namespace Grimhold.Engine;

/// <summary>Nothing below this node is drawn outside its box.</summary>
public sealed class Mask : Component
{
    /// <summary>Keeps this much more free, in design pixels.</summary>
    public float Margin { get; set; }
}
