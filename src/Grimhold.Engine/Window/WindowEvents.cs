using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>Takes input from the system's own events: polled states miss a press and release within one frame.</summary>
static unsafe class WindowEvents
{
    const uint TouchAsMouse = uint.MaxValue;
    const int Alt = 0x300;

    /// <summary>Whether F11 or Alt and Enter were pressed.</summary>
    public static bool FullScreenPressed;

    static readonly List<long?> fingers = []; // none where one has left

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
                ReadKey(type == 0x300, KeyMap.Find(*(int*)(e + 20), *(int*)(e + 16)), *(ushort*)(e + 24), isRepeated: e[13] != 0);
                break;
            case 0x302:
                RawInputs.Add(new(RawKind.Composed)); // a new form of what is composed
                AddLetters(RawKind.Composed, e);
                break;
            case 0x303 when !IsCommand(Sdl.Modifiers()): // a Cyrillic keyboard has a letter for Ctrl and V, too
                AddLetters(RawKind.Text, e);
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

    static void AddLetters(RawKind kind, byte* e)
    {
        foreach (char c in Marshal.PtrToStringUTF8((nint)(e + 12)) ?? "") RawInputs.Add(new(kind, Letter: c));
    }

    /// <summary>
    /// Reports what a finger did. The first one is the primary pointer; 1 is the right mouse button, so others count from 2.
    /// </summary>
    static void ReadFinger(uint type, long id, Vector2 at)
    {
        int index = fingers.IndexOf(id);
        if (type == 0x700 && index < 0)
        {
            index = fingers.IndexOf(null);
            if (index < 0) { index = fingers.Count; fingers.Add(id); }
            else fingers[index] = id;
        }
        if (index < 0) return;
        var kind = type switch { 0x700 => RawKind.PointerDown, 0x701 => RawKind.PointerUp, _ => RawKind.PointerMove };
        RawInputs.Add(new(kind, at, index == 0 ? 0 : index + 1));
        if (type == 0x701) fingers[index] = null;
    }

    static void ReadKey(bool down, Key key, int modifiers, bool isRepeated)
    {
        if (key == Key.F11 || (modifiers & Alt) != 0 && key == Key.Enter)
        {
            FullScreenPressed |= down && !isRepeated;
            return;
        }
        RawInputs.Add(new(down ? RawKind.KeyDown : RawKind.KeyUp, Key: key, Control: IsCommand(modifiers)));
    }

    /// <summary>
    /// Whether a key is pressed for what it does, not for its letter. Windows reports AltGr, which many letters need, as Ctrl and Alt.
    /// </summary>
    static bool IsCommand(int modifiers) => (modifiers & (OperatingSystem.IsMacOS() ? 0xC00 : 0xC0)) != 0 && (modifiers & Alt) == 0;
}
