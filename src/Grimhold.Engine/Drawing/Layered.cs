namespace Grimhold.Engine;

/// <summary>
/// A component that takes its place among all that is drawn in the world: by its layer, then its order, then
/// depth with the nearest in front.
/// </summary>
public abstract class Layered : Component
{
    internal Canvas? canvas; // whose tree draws it, if any; kept up to date while this is on
    internal bool isListed; // by itself

    public SortingLayer SortingLayer { get; set; }
    public int Order { get; set; }

    /// <summary>Draws the component. Not called in runs without a window, and sometimes more than once a frame.</summary>
    protected internal abstract void Draw(Painter to);
}
