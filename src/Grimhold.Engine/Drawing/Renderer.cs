namespace Grimhold.Engine;

/// <summary>A component that is drawn, in the world or on a canvas, where the tree's order decides what lies on top.</summary>
public abstract class Renderer : Layered, ITinted
{
    internal Visibility.Watch? watch;

    /// <summary>The colour that multiplies those of the picture; its alpha fades.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// The colour that is laid over what is drawn, with its alpha as the strength: white for a hit, ice blue for the frozen.
    /// </summary>
    public Color Overlay { get; set; }

    /// <summary>The box around what is drawn, in the node's own frame.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>The upright box around what is drawn, in the world.</summary>
    public Rect Bounds => LocalBounds.Through(Node.Matrix);

    /// <summary>How many of the node's own units a design pixel takes: 1 on a canvas; in the world a unit has 106.67 pixels.</summary>
    public float Unit => (isEnabled ? canvas : Node.GetAbove<Canvas>()) is null ? 1 / Camera.UnitPixels : 1;
}
