namespace Grimhold.Engine;

/// The left mouse button or the first touch, unfiltered: widgets don't hide it. A press and its release never fall into one
/// frame; in a fixed step Pressed and Released cover all since the last one.
public static class Pointer
{
    static Input Input => Engine.World.Now.Input;

    public static bool Pressed => GameTime.InFixedStep ? Input.PressedSinceStep : Input.Pressed;
    public static bool Released => GameTime.InFixedStep ? Input.ReleasedSinceStep : Input.Released;
    public static bool Held => Input.Held;

    /// In pixels of the window, y down.
    public static Vector2 Position => Input.Position;

    /// Under the main camera.
    public static Vector2 World => Camera.Main.OrNull()?.ToWorld(Position) ?? Screen.ToDesign(Position) / Camera.UnitPixels;

    /// A widget lies under it, not counting the touch area of a battle.
    public static bool OverControl => Hits.Find(Position) is { } hit && hit.Get<PointerThrough>() is null;

    // ---------------------------------------------------------------- what scripts and tests do with it

    public static void Press(Vector2 pixel) => RawInputs.Add(new(RawKind.PointerDown, pixel));
    public static void Move(Vector2 pixel) => RawInputs.Add(new(RawKind.PointerMove, pixel));
    public static void Release(Vector2 pixel) => RawInputs.Add(new(RawKind.PointerUp, pixel));

    /// Takes two frames to arrive.
    public static void Tap(Vector2 pixel)
    {
        Press(pixel);
        Release(pixel);
    }

    /// Onto the middle of a widget, or onto a figure in the world.
    public static void Tap(Node node) => Tap(PixelOf(node));

    public static Vector2 PixelOf(Node node) => PixelOf(node, node.Box?.Rect.Centre ?? Vector2.Zero);

    /// Of a point in the node's own frame.
    public static Vector2 PixelOf(Node node, Vector2 own)
    {
        var at = node.ToWorld(own);
        if (Canvas.RootOf(node) is { } canvas) return canvas.ToScreen(at);
        return Camera.Main.OrNull()?.ToScreen(at) ?? Screen.ToPixel(at * Camera.UnitPixels);
    }
}

public static class Touches
{
    /// Fingers on the screen; the held mouse counts as one.
    public static int Count => World.Now.Input.TouchCount;
}

/// Keys that went down in this frame; each is seen for one frame.
public static class Keys
{
    public static bool BackPressed => Pressed(Key.Escape);
    public static bool Pressed(Key key) => World.Now.Input.IsPressed(key);
    public static bool Held(Key key) => World.Now.Input.IsHeld(key);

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
