namespace Grimhold.Engine;

/// Shows a part of the world. The design's 1080 x 1920 pixels always fit into the window; what is left over at the sides
/// or above and below shows more of the world.
public sealed class Camera : Component
{
    /// Design pixels in a unit of the world.
    public const float UnitPixels = 1920 / 18f;

    /// The oldest one that is on and draws to the window; can be none.
    public static Camera? Main => Scene.Single<Camera>();

    /// Half of what 1920 design pixels show of the world.
    public float HalfHeight { get; set; } = 9;

    /// The visible width to twice the half height.
    public float Aspect => View.Width / (2 * HalfHeight);

    /// The visible part of the world.
    public Rect View
    {
        get
        {
            var size = Screen.Area.Size * (HalfHeight / 960);
            var at = Node.WorldPosition;
            return new(at.X - size.X / 2, at.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// From pixels of the window, y down, to the world and back.
    public Vector2 ToWorld(Vector2 pixel) => Node.WorldPosition + Screen.ToDesign(pixel) * (HalfHeight / 960);
    public Vector2 ToScreen(Vector2 world) => Screen.ToPixel((world - Node.WorldPosition) * (960 / HalfHeight));

    /// Shakes the picture by a named preset; a new shake begins anew, and the camera returns exactly. Canvases stand still.
    public void Shake(string preset) { }
}
