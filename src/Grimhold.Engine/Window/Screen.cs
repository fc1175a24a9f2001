namespace Grimhold.Engine;

/// <summary>The size of what is drawn into, and how the design's 1080 x 1920 pixels lie in it. Runs without a window may set it.</summary>
public static class Screen
{
    static Vector2 size = new(1080, 1920);

    /// <summary>The size of the window in pixels.</summary>
    public static Vector2 Size
    {
        get => size;
        set
        {
            value = Vector2.Max(value, Vector2.One);
            if (size == value) return;
            size = value;
            World.Guard("resized", Resized);
        }
    }

    /// <summary>The number of pixels to a design pixel.</summary>
    public static float Scale => Math.Min(size.X / 1080, size.Y / 1920);

    /// <summary>All that is visible, in design pixels from the middle, y up: at least 1080 x 1920. Backgrounds fill it.</summary>
    public static Rect Area
    {
        get
        {
            var s = size / Scale;
            return new(-s.X / 2, -s.Y / 2, s.X, s.Y);
        }
    }

    public static event Action? Resized;

    /// <summary>
    /// Turns pixels, y down from the upper left corner, into design pixels from the middle, y up; ToPixel turns them back.
    /// </summary>
    public static Vector2 ToDesign(Vector2 pixel) => new((pixel.X - size.X / 2) / Scale, (size.Y / 2 - pixel.Y) / Scale);
    public static Vector2 ToPixel(Vector2 design) => new(design.X * Scale + size.X / 2, size.Y / 2 - design.Y * Scale);

    internal static void Reset()
    {
        size = new(1080, 1920);
        Resized = null;
    }
}
