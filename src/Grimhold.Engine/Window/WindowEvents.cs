using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Grimhold.Engine.SdlEvent;

namespace Grimhold.Engine;

/// <summary>Takes input from the system's own events: polled states miss a press and release within one frame.</summary>
static unsafe class WindowEvents
{
    /// <summary>Whether F11 or Alt and Enter were pressed.</summary>
    public static bool FullScreenPressed;

    static readonly List<long?> fingers = []; // none where one has left

    public static void Begin() => Sdl.AddEventWatch(&Receive, 0);
    public static void End() => Sdl.RemoveEventWatch(&Receive, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Receive(nint _data, SdlEvent* e)
    {
        try { Read(e); }
        catch (Exception error) { Log.Error("reading input", error); } // nothing may pass into the library
        return 1;
    }

    static void Read(SdlEvent* e)
    {
        switch (e->Type)
        {
            case Kind.Window when e->Change == WindowChange.FocusLost:
                fingers.Clear();
                RawInputs.Add(new(RawKind.FocusLost));
                break;
            case Kind.Window when e->Change == WindowChange.MouseLeft:
                RawInputs.Add(new(RawKind.PointerLeft));
                break;
            case Kind.KeyDown or Kind.KeyUp:
                ReadKey(e->Type == Kind.KeyDown, KeyMap.Find(e->KeySymbol, e->KeyPlace), e->Modifiers, isRepeated: e->Repeats != 0);
                break;
            case Kind.Composing:
                RawInputs.Add(new(RawKind.Composed)); // a new form of what is composed
                AddLetters(RawKind.Composed, e->Letters);
                break;
            case Kind.Typed when !IsCommand(Sdl.Modifiers()): // a Cyrillic keyboard has a letter for Ctrl and V, too
                AddLetters(RawKind.Text, e->Letters);
                break;
            case Kind.MouseMoved when e->Mouse != FingersMouse:
                RawInputs.Add(new(RawKind.PointerMove, new(e->MouseX, e->MouseY)));
                break;
            case Kind.MouseDown or Kind.MouseUp when e->Mouse != FingersMouse && e->Button is MouseButton.Left or MouseButton.Right:
                RawInputs.Add(new(e->Type == Kind.MouseDown ? RawKind.PointerDown : RawKind.PointerUp, new(e->MouseX, e->MouseY),
                    e->Button == MouseButton.Right ? 1 : 0));
                break;
            case Kind.Wheel:
                if (e->WheelUp != 0) RawInputs.Add(new(RawKind.Wheel, Amount: e->WheelUp));
                if (e->WheelRight != 0) RawInputs.Add(new(RawKind.SideWheel, Amount: e->WheelRight));
                break;
            case Kind.FingerDown or Kind.FingerUp or Kind.FingerMoved:
                ReadFinger(e->Type, e->Finger, new Vector2(e->FingerX, e->FingerY) * Screen.Size);
                break;
        }
    }

    static void AddLetters(RawKind kind, string letters)
    {
        foreach (char letter in letters) RawInputs.Add(new(kind, Letter: letter));
    }

    /// <summary>
    /// Reports what a finger did. The first one is the primary pointer; 1 is the right mouse button, so others count from 2.
    /// </summary>
    static void ReadFinger(Kind what, long id, Vector2 at)
    {
        int index = fingers.IndexOf(id);
        if (what == Kind.FingerDown && index < 0)
        {
            index = fingers.IndexOf(null);
            if (index < 0) { index = fingers.Count; fingers.Add(id); }
            else fingers[index] = id;
        }
        if (index < 0) return;
        var kind = what switch
        {
            Kind.FingerDown => RawKind.PointerDown,
            Kind.FingerUp => RawKind.PointerUp,
            _ => RawKind.PointerMove
        };
        RawInputs.Add(new(kind, at, index == 0 ? 0 : index + 1));
        if (what == Kind.FingerUp) fingers[index] = null;
    }

    static void ReadKey(bool down, Key key, Modifier held, bool isRepeated)
    {
        if (key == Key.F11 || (held & Modifier.Alt) != 0 && key == Key.Enter)
        {
            FullScreenPressed |= down && !isRepeated;
            return;
        }
        RawInputs.Add(new(down ? RawKind.KeyDown : RawKind.KeyUp, Key: key, Control: IsCommand(held)));
    }

    /// <summary>
    /// Whether a key is pressed for what it does, not for its letter. Windows reports AltGr, which many letters need, as Ctrl and Alt.
    /// </summary>
    static bool IsCommand(Modifier held)
    {
        var command = OperatingSystem.IsMacOS() ? Modifier.Command : Modifier.Control;
        return (held & command) != 0 && (held & Modifier.Alt) == 0;
    }
}
