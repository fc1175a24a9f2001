namespace Grimhold.Engine;

/// The root of widgets: a box of 1080 x 1920 design pixels in the middle of the window, whatever its size. Its tree is drawn
/// in order, parents first, as one thing among the world's renderers.
/// A canvas lies in the world, right before its camera: so places of widgets and of figures can be compared and exchanged,
/// and both are found under Camera.ToWorld of the pointer. Box and Position measure in design pixels as ever.
public sealed class Canvas : Component
{
    public static readonly Vector2 Size = new(1080, 1920);

    /// None: the main camera; without any the canvas stays where it is.
    [Optional] public Camera? Camera;

    /// A canvas below another one is drawn in that one's order, unless these are changed.
    public SortingLayer SortingLayer { get; set; } = SortingLayer.Canvas;
    public int Order { get; set; }

    /// Stands in the world like any other object instead of before a camera.
    public bool IsInWorld { get; set; }
}
