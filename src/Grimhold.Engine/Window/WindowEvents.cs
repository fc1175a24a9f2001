using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>Takes input from the system's own events: polled states miss a press and release within one frame.</summary>
static unsafe class WindowEvents
{
    const uint TouchAsMouse = uint.MaxValue;

    /// <summary>Whether F11 or Alt and Enter were pressed.</summary>
    public static bool FullScreenPressed;

    static readonly List<long> fingers = [];

    public static void Begin() => Sdl.AddEventWatch(&Receive, 0);
    public static void End() => Sdl.RemoveEventWatch(&Receive, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Receive(nint _data, byte* e)
    {
        try { Read(*(uint*)e, e); }
        catch (Exception error) { Log.Error("reading input", error); } // nothing may pass into the library
        return 1;
    }

    static void Read(uint type, byte* e)
    {
        switch (type)
        {
            case 0x200 when e[12] == 13:
                fingers.Clear();
                RawInputs.Add(new(RawKind.FocusLost));
                break;
            case 0x200 when e[12] == 11:
                RawInputs.Add(new(RawKind.PointerLeft));
                break;
            case 0x300 or 0x301:
                ReadKey(type == 0x300, *(int*)(e + 20), *(ushort*)(e + 24), isRepeated: e[13] != 0);
                break;
            case 0x303:
                foreach (char c in Marshal.PtrToStringUTF8((nint)(e + 12)) ?? "") RawInputs.Add(new(RawKind.Text, Letter: c));
                break;
            case 0x400 when *(uint*)(e + 12) != TouchAsMouse:
                RawInputs.Add(new(RawKind.PointerMove, new(*(int*)(e + 20), *(int*)(e + 24))));
                break;
            case 0x401 or 0x402 when *(uint*)(e + 12) != TouchAsMouse && e[16] is 1 or 3:
                RawInputs.Add(new(type == 0x401 ? RawKind.PointerDown : RawKind.PointerUp, new(*(int*)(e + 20), *(int*)(e + 24)),
                    e[16] == 3 ? 1 : 0));
                break;
            case 0x403:
                var (right, up) = (*(float*)(e + 28), *(float*)(e + 32));
                if (up != 0) RawInputs.Add(new(RawKind.Wheel, Amount: up));
                if (right != 0) RawInputs.Add(new(RawKind.SideWheel, Amount: right));
                break;
            case 0x700 or 0x701 or 0x702:
                ReadFinger(type, *(long*)(e + 16), new Vector2(*(float*)(e + 24), *(float*)(e + 28)) * Screen.Size);
                break;
        }
    }

    /// <summary>
    /// Reports what a finger did. The first one is the primary pointer; 1 is the right mouse button, so others count from 2.
    /// </summary>
    static void ReadFinger(uint type, long id, Vector2 at)
    {
        int index = fingers.IndexOf(id);
        if (type == 0x700 && index < 0)
        {
            index = fingers.IndexOf(0);
            if (index < 0) { index = fingers.Count; fingers.Add(id); }
            else fingers[index] = id;
        }
        if (index < 0) return;
        var kind = type switch { 0x700 => RawKind.PointerDown, 0x701 => RawKind.PointerUp, _ => RawKind.PointerMove };
        RawInputs.Add(new(kind, at, index == 0 ? 0 : index + 1));
        if (type == 0x701) fingers[index] = 0;
    }

    static void ReadKey(bool down, int symbol, int modifiers, bool isRepeated)
    {
        bool alt = (modifiers & 0x300) != 0;
        var key = KeyOf(symbol);
        if (key == Key.F11 || alt && key == Key.Enter)
        {
            FullScreenPressed |= down && !isRepeated;
            return;
        }
        RawInputs.Add(new(down ? RawKind.KeyDown : RawKind.KeyUp, Key: key,
            Control: (modifiers & (OperatingSystem.IsMacOS() ? 0xC00 : 0xC0)) != 0));
    }

    static Key KeyOf(int symbol) => symbol switch
    {
        27 => Key.Escape,
        13 or 0x40000058 => Key.Enter,
        9 => Key.Tab,
        8 => Key.Backspace,
        127 => Key.Delete,
        32 => Key.Space,
        'a' => Key.A,
        'c' => Key.C,
        'v' => Key.V,
        'x' => Key.X,
        0x4000004F => Key.Right,
        0x40000050 => Key.Left,
        0x40000051 => Key.Down,
        0x40000052 => Key.Up,
        0x4000004A => Key.Home,
        0x4000004D => Key.End,
        0x4000003A => Key.F1,
        0x4000003B => Key.F2,
        0x4000003C => Key.F3,
        0x40000044 => Key.F11,
        0x40000045 => Key.F12,
        _ => Key.Other,
    };
}
