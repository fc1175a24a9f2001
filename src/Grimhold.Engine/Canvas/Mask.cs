namespace Grimhold.Engine;

/// <summary>Hides whatever below its node would be drawn outside the node's box.</summary>
public sealed class Mask : Component
{
    /// <summary>How far beyond the node's box things are still drawn, in design pixels.</summary>
    public float Margin { get; set; }
}
