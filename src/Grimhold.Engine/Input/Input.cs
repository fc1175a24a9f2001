using System.Numerics;

namespace Grimhold.Engine;

/// <summary>
/// The state of pointer and keys in this frame, taken from the queue of raw events at its beginning. What the widgets make of
/// it stands in Input.Widgets.cs.
/// </summary>
sealed partial class Input
{
    uint touches; // a bit for each pointer that is down
    ulong keysPressed, keysHeld;

    /// <summary>The keys and letters of this frame in their order, for text fields.</summary>
    readonly List<RawInput> typed = [];

    public bool Pressed { get; private set; }
    public bool Released { get; private set; }
    public bool Held { get; private set; }
    public bool PressedSinceStep { get; private set; }
    public bool ReleasedSinceStep { get; private set; }
    public Vector2 Wheel { get; private set; }
    public Vector2 Position { get; private set; } = Screen.Size / 2;

    /// <summary>Whether the release came from the system, not from the player.</summary>
    public bool IsLost { get; private set; }

    public int TouchCount => BitOperations.PopCount(touches & ~2u); // pointer 1 is the mouse's right button

    public bool IsPressed(Key key) => (keysPressed >> (int)key & 1) != 0;
    public bool IsHeld(Key key) => (keysHeld >> (int)key & 1) != 0;

    public void Read()
    {
        Pressed = Released = IsLost = false;
        keysPressed = 0;
        Wheel = Vector2.Zero;
        typed.Clear();
        // What follows a press or a release waits for the next frame, so that everybody sees each of them, and the place where it happened.
        while (!Pressed && !Released && RawInputs.Take(out var e)) Take(e);
        PressedSinceStep |= Pressed;
        ReleasedSinceStep |= Released;
    }

    void Take(in RawInput e)
    {
        switch (e.Kind)
        {
            case RawKind.PointerMove when e.Pointer == 0:
                Position = e.Position;
                isMouse |= !Held;
                break;
            case RawKind.PointerLeft:
                isMouse = false;
                break;
            case RawKind.PointerDown:
                touches |= 1u << (e.Pointer & 31);
                if (e.Pointer != 0 || Held) break;
                isMouse &= e.Position == Position;
                Position = e.Position;
                Pressed = Held = true;
                break;
            case RawKind.PointerUp:
                touches &= ~(1u << (e.Pointer & 31));
                if (e.Pointer != 0 || !Held) break;
                Position = e.Position;
                Released = true;
                Held = false;
                break;
            case RawKind.Wheel:
                Wheel += new Vector2(0, e.Amount);
                break;
            case RawKind.SideWheel:
                Wheel += new Vector2(e.Amount, 0);
                break;
            case RawKind.KeyDown:
                if (e.Key == Key.Escape && IsHeld(Key.Escape)) break; // the system repeats a held key, which only typing wants
                keysPressed |= 1ul << (int)e.Key;
                keysHeld |= 1ul << (int)e.Key;
                typed.Add(e);
                break;
            case RawKind.KeyUp:
                keysHeld &= ~(1ul << (int)e.Key);
                break;
            case RawKind.Text or RawKind.Composed:
                typed.Add(e);
                break;
            case RawKind.FocusLost:
                touches = 0;
                keysHeld = 0;
                Released = IsLost = Held;
                Held = false;
                break;
        }
    }

    public void StepDone() => PressedSinceStep = ReleasedSinceStep = false;
}

public sealed partial class World
{
    internal readonly Input Input = new();
}
