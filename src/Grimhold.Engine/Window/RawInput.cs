namespace Grimhold.Engine;

public enum RawKind : byte { PointerDown, PointerMove, PointerUp, PointerLeft, Wheel, SideWheel, KeyDown, KeyUp, Text, Composed, FocusLost }

/// <summary>Keys that the game knows; the rest arrive as Other.</summary>
public enum Key : byte
{
    Other, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Space, C, V, X, A, F1, F2,
    F3, F11, F12
}

/// <summary>
/// An event of pointer or keys as the system reported it. Position is in pixels of the window, y down. Pointer 0 is the left mouse
/// button or the first touch, 1 the right button; moves come as pointer 0, also while nothing is pressed. Amount is the wheel's
/// steps, up or right is above 0.
/// </summary>
public readonly record struct RawInput(RawKind Kind, Vector2 Position = default, int Pointer = 0, float Amount = 0, Key Key = default,
    bool Control = false, char Letter = default);

/// <summary>
/// The queue of events that wait for their frame. The window adds them, or a script that drives the game does; the input
/// phase of each frame takes them out.
/// </summary>
public static class RawInputs
{
    static readonly Queue<RawInput> waiting = new();

    public static void Add(in RawInput e) => waiting.Enqueue(e);
    public static bool Take(out RawInput e) => waiting.TryDequeue(out e);
    internal static void Clear() => waiting.Clear();
}
