namespace Grimhold.Engine;

/// Something that is drawn, in the world or on a canvas.
public abstract class Renderer : Component
{
    /// Sorting layer, then order, then depth (smaller in front) decide in the world; on a canvas the tree's order does.
    public int SortingLayer { get; set; }
    public int Order { get; set; }
    public Color Tint { get; set; } = Color.White;

    /// What is drawn, in the node's own frame.
    public abstract Rect LocalBounds { get; }

    /// The upright box around it in the world.
    public Rect Bounds => LocalBounds.Through(Node.Matrix);
}
