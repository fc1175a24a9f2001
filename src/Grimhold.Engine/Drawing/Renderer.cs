namespace Grimhold.Engine;

/// <summary>Something that is drawn, in the world or on a canvas, where the tree's order decides what lies on top.</summary>
public abstract class Renderer : Layered, ITinted
{
    internal Visibility.Watch? watch;

    /// <summary>Multiplies the colours; its alpha fades.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Laid over what is drawn, its alpha is the strength: white for a hit, ice blue for the frozen.</summary>
    public Color Overlay { get; set; }

    /// <summary>What is drawn, in the node's own frame.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>The upright box around it in the world.</summary>
    public Rect Bounds => LocalBounds.Through(Node.Matrix);

    /// <summary>Own units to a design pixel: 1 on a canvas; in the world a unit has 106.67 of them.</summary>
    public float Unit => (isEnabled ? canvas : Node.GetAbove<Canvas>()) is null ? 1 / Camera.UnitPixels : 1;
}
