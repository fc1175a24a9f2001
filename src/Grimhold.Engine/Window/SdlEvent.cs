using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>
/// An event as the window's library lays it out. Fields share their places: an event fills those that stand below its kind. There are more
/// kinds than these.
/// </summary>
[StructLayout(LayoutKind.Explicit)]
unsafe struct SdlEvent
{
    public enum Kind : uint
    {
        Window = 0x200, KeyDown = 0x300, KeyUp = 0x301, Composing = 0x302, Typed = 0x303,
        MouseMoved = 0x400, MouseDown = 0x401, MouseUp = 0x402, Wheel = 0x403, FingerDown = 0x700, FingerUp = 0x701, FingerMoved = 0x702
    }

    public enum WindowChange : byte { MouseLeft = 11, FocusLost = 13 }
    public enum MouseButton : byte { Left = 1, Right = 3 }

    /// <summary>Keys that are held beside others. Each stands for the left and the right one.</summary>
    [Flags]
    public enum Modifier : ushort { Control = 0xC0, Alt = 0x300, Command = 0xC00 }

    /// <summary>The mouse from which a finger's events come once more, as if it were one.</summary>
    public const uint FingersMouse = uint.MaxValue;

    [FieldOffset(0)] public readonly Kind Type;

    // Window
    [FieldOffset(12)] public readonly WindowChange Change;

    // KeyDown, KeyUp
    [FieldOffset(13)] public readonly byte Repeats;
    [FieldOffset(16)] public readonly int KeyPlace;
    [FieldOffset(20)] public readonly int KeySymbol;
    [FieldOffset(24)] public readonly Modifier Modifiers;

    // Composing, Typed: text in UTF-8, with a zero behind it
    [FieldOffset(12)] fixed byte letters[32];

    // MouseMoved, MouseDown, MouseUp, Wheel
    [FieldOffset(12)] public readonly uint Mouse;
    [FieldOffset(16)] public readonly MouseButton Button;
    [FieldOffset(20)] public readonly int MouseX;
    [FieldOffset(24)] public readonly int MouseY;
    [FieldOffset(28)] public readonly float WheelRight;
    [FieldOffset(32)] public readonly float WheelUp;

    // FingerDown, FingerUp, FingerMoved: the place as a part of the window
    [FieldOffset(16)] public readonly long Finger;
    [FieldOffset(24)] public readonly float FingerX;
    [FieldOffset(28)] public readonly float FingerY;

    public string Letters
    {
        get
        {
            fixed (byte* text = letters) return Marshal.PtrToStringUTF8((nint)text) ?? "";
        }
    }
}
