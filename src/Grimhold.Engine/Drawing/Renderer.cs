namespace Grimhold.Engine;

/// <summary>
/// Something that is drawn, in the world or on a canvas. In the world sorting layer, order and depth (smaller in front)
/// decide what lies on top; on a canvas the tree's order does.
/// </summary>
public abstract class Renderer : Component, ITinted
{
    internal Canvas? canvas; // above it, kept up to date while this is on
    internal Visibility.Watch? watch;
    internal bool isListed;

    public SortingLayer SortingLayer { get; set; }
    public int Order { get; set; }

    /// <summary>Multiplies the colours; its alpha fades.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Laid over what is drawn, its alpha is the strength: white for a hit, ice blue for the frozen.</summary>
    public Color Overlay { get; set; }

    /// <summary>What is drawn, in the node's own frame.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>The upright box around it in the world.</summary>
    public Rect Bounds => LocalBounds.Through(Node.Matrix);

    /// <summary>Draws itself; not called in runs without a window, and sometimes more than once a frame.</summary>
    protected internal abstract void Draw(Painter to);

    /// <summary>Own units to a design pixel: 1 on a canvas; in the world a unit has 106.67 of them.</summary>
    public float Unit => (isEnabled ? canvas : Node.GetAbove<Canvas>()) is null ? 1 / Camera.UnitPixels : 1;
}
