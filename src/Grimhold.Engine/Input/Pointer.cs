namespace Grimhold.Engine;

/// <summary>
/// The left mouse button or the first touch, unfiltered: widgets don't hide it. A press and its release never fall into one
/// frame; in a fixed step Pressed and Released cover all since the last one.
/// </summary>
public static class Pointer
{
    static Input Input => Engine.World.Now.Input;

    public static bool Pressed => GameTime.InFixedStep ? Input.PressedSinceStep : Input.Pressed;
    public static bool Released => GameTime.InFixedStep ? Input.ReleasedSinceStep : Input.Released;
    public static bool Held => Input.Held;

    /// <summary>Whether this frame's release is not the player's: the window has lost the focus.</summary>
    public static bool Lost => Input.IsLost;

    /// <summary>Where the pointer is, in pixels of the window, y down.</summary>
    public static Vector2 Position => Input.Position;

    /// <summary>Where the pointer is in the world, under the main camera.</summary>
    public static Vector2 World => Camera.Main.OrNull()?.ToWorld(Position) ?? Screen.ToDesign(Position) / Camera.UnitPixels;

    /// <summary>Whether a widget lies under the pointer, not counting the touch area of a battle.</summary>
    public static bool OverControl => Hits.Find(Position) is { } hit && hit.Get<PointerThrough>() is null;

    /// <summary>Whether the widget that is pressed is this one, or lies in it.</summary>
    public static bool Presses(Node node) => Input.IsPressedInside(node);

    // ---------------------------------------------------------------- what scripts and tests do with it

    public static void Press(Vector2 pixel) => RawInputs.Add(new(RawKind.PointerDown, pixel));
    public static void Move(Vector2 pixel) => RawInputs.Add(new(RawKind.PointerMove, pixel));
    public static void Release(Vector2 pixel) => RawInputs.Add(new(RawKind.PointerUp, pixel));

    /// <summary>Presses and releases a pixel of the window, which takes two frames to arrive.</summary>
    public static void Tap(Vector2 pixel)
    {
        Press(pixel);
        Release(pixel);
    }

    /// <summary>Taps onto the middle of a widget, or onto a figure in the world.</summary>
    public static void Tap(Node node) => Tap(PixelOf(node));

    public static Vector2 PixelOf(Node node) => PixelOf(node, node.Box?.Rect.Centre ?? Vector2.Zero);

    /// <summary>The pixel of the window at which a point in the node's own frame is seen.</summary>
    public static Vector2 PixelOf(Node node, Vector2 own)
    {
        var at = node.ToWorld(own);
        if (Canvas.RootOf(node) is { } canvas) return canvas.ToScreen(at);
        return Camera.Main.OrNull()?.ToScreen(at) ?? Screen.ToPixel(at * Camera.UnitPixels);
    }
}

public static class Touches
{
    /// <summary>The number of fingers on the screen; the held mouse counts as one.</summary>
    public static int Count => World.Now.Input.TouchCount;
}

/// <summary>The keys that went down in this frame; each is seen for one frame.</summary>
public static class Keys
{
    public static bool BackPressed => Pressed(Key.Escape);
    public static bool Pressed(Key key) => World.Now.Input.IsPressed(key);

    public static void Press(Key key, bool control = false)
    {
        RawInputs.Add(new(RawKind.KeyDown, Key: key, Control: control));
        RawInputs.Add(new(RawKind.KeyUp, Key: key, Control: control));
    }

    public static void Type(string text)
    {
        foreach (char letter in text) RawInputs.Add(new(RawKind.Text, Letter: letter));
    }
}
