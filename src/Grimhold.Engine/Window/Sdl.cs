using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Grimhold.Engine;

/// <summary>Calls what the window library has, but its own binding keeps to itself.</summary>
static unsafe class Sdl
{
    const string Library = "SDL2";

    [DllImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static extern void AddEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> callback, nint data);

    [DllImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static extern void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> callback, nint data);

    [DllImport(Library, EntryPoint = "SDL_GL_GetProcAddress")]
    public static extern nint GraphicsFunction([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(Library, EntryPoint = "SDL_GL_GetDrawableSize")]
    public static extern void DrawableSize(nint window, out int width, out int height);

    // ---------------------------------------------------------------- the window and the player's screens

    /// <summary>The states of a window; its library has more of them than these.</summary>
    [Flags]
    public enum Flags : uint { FullScreen = 0x1, Hidden = 0x8, Minimised = 0x40, Maximised = 0x80 }

    [DllImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    public static extern Flags WindowFlags(nint window);

    [DllImport(Library, EntryPoint = "SDL_GetWindowPosition")]
    static extern void Position(nint window, out int x, out int y);

    [DllImport(Library, EntryPoint = "SDL_GetWindowSize")]
    static extern void Size(nint window, out int width, out int height);

    [DllImport(Library, EntryPoint = "SDL_SetWindowPosition")]
    public static extern void Move(nint window, int x, int y);

    [DllImport(Library, EntryPoint = "SDL_SetWindowSize")]
    public static extern void Resize(nint window, int width, int height);

    [DllImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    public static extern void Maximise(nint window);

    [DllImport(Library, EntryPoint = "SDL_SetWindowFullscreen")]
    static extern int SetFullScreen(nint window, uint kind);

    [DllImport(Library, EntryPoint = "SDL_GetNumVideoDisplays")]
    static extern int ScreenCount();

    [DllImport(Library, EntryPoint = "SDL_GetDisplayBounds")]
    static extern int ScreenFrame(int screen, out Rectangle frame);

    [DllImport(Library, EntryPoint = "SDL_GetGlobalMouseState")]
    static extern uint Mouse(out int x, out int y);

    /// <summary>
    /// The place and size of what the window shows, without its border, in pixels from the upper left corner of the main screen.
    /// </summary>
    public static Rectangle WindowFrame(nint window)
    {
        Position(window, out int x, out int y);
        Size(window, out int width, out int height);
        return new(x, y, width, height);
    }

    /// <summary>Lets the window fill the whole screen in the mode that it has, or ends that.</summary>
    public static void SetFullScreen(nint window, bool on) => SetFullScreen(window, on ? 0x1001u : 0);

    /// <summary>The frames of all screens; the one with the mouse comes first.</summary>
    public static List<Rectangle> Screens()
    {
        var all = new List<Rectangle>();
        Mouse(out int x, out int y);
        for (int i = 0; i < ScreenCount(); i++)
            if (ScreenFrame(i, out var one) == 0) all.Insert(one.Contains(x, y) ? 0 : all.Count, one);
        return all;
    }

    // ---------------------------------------------------------------- the rest

    [DllImport(Library, EntryPoint = "SDL_CreateRGBSurfaceWithFormatFrom")]
    static extern nint Surface(uint* pixels, int width, int height, int depth, int pitch, uint format);

    [DllImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    static extern void SetWindowIcon(nint window, nint surface);

    [DllImport(Library, EntryPoint = "SDL_FreeSurface")]
    static extern void FreeSurface(nint surface);

    /// <summary>Sets the picture for the window's title and the task bar.</summary>
    public static void SetIcon(nint window, Pixels picture)
    {
        const uint rgba = 0x16762004;
        fixed (uint* pixels = picture.All)
        {
            nint surface = Surface(pixels, picture.Width, picture.Height, 32, picture.Width * 4, rgba);
            SetWindowIcon(window, surface);
            FreeSurface(surface);
        }
    }

    /// <summary>The keys that are held beside others, such as Ctrl.</summary>
    [DllImport(Library, EntryPoint = "SDL_GetModState")]
    public static extern SdlEvent.Modifier Modifiers();

    [DllImport(Library, EntryPoint = "SDL_StartTextInput")]
    static extern void StartTyping();

    [DllImport(Library, EntryPoint = "SDL_StopTextInput")]
    static extern void StopTyping();

    /// <summary>Lets the system forget the letters that it is putting together.</summary>
    public static void EndComposing()
    {
        if (GameWindow.Now is null) return;
        StopTyping();
        StartTyping();
    }

    [DllImport(Library, EntryPoint = "SDL_SetHint")]
    static extern int SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value);

    /// <summary>Lets Windows show the signs that a typed sound can stand for, which the library keeps to itself.</summary>
    public static void ShowSigns() => SetHint("SDL_IME_SHOW_UI", "1");

    [DllImport(Library, EntryPoint = "SDL_SetClipboardText")]
    public static extern int SetClipboard([MarshalAs(UnmanagedType.LPUTF8Str)] string text);

    [DllImport(Library, EntryPoint = "SDL_GetClipboardText")]
    static extern nint GetClipboard();

    [DllImport(Library, EntryPoint = "SDL_free")]
    static extern void Free(nint memory);

    public static string Clipboard()
    {
        nint text = GetClipboard();
        try { return Marshal.PtrToStringUTF8(text) ?? ""; }
        finally { Free(text); }
    }

    /// <summary>Shows a text in a box of the system. Works without a window, and before the library is told to begin.</summary>
    [DllImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox")]
    public static extern int ShowMessage(uint kind, [MarshalAs(UnmanagedType.LPUTF8Str)] string title,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string text, nint window);

    struct Locale { public nint Language, Country; }

    [DllImport(Library, EntryPoint = "SDL_GetPreferredLocales")]
    static extern Locale* PreferredLocales();

    /// <summary>The language that the system prefers: "de", "pt"; none if the system does not say.</summary>
    public static string? PreferredLanguage()
    {
        var all = PreferredLocales();
        if (all is null) return null;
        try { return Marshal.PtrToStringUTF8(all[0].Language); }
        finally { Free((nint)all); }
    }

    [DllImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    static extern nint VideoDriver();

    /// <summary>Whether there is no server that could show a window; known before the library is asked.</summary>
    public static bool HasNoServer => OperatingSystem.IsLinux() && !IsDriverChosen && IsUnset("DISPLAY") && IsUnset("WAYLAND_DISPLAY");

    /// <summary>Whether the library draws into a display. Without one it draws into nothing and says nothing about it.</summary>
    public static bool HasDisplay =>
        IsDriverChosen || Marshal.PtrToStringUTF8(VideoDriver()) is not (null or "dummy" or "offscreen" or "KMSDRM" or "evdev");

    static bool IsDriverChosen => !IsUnset("SDL_VIDEODRIVER");
    static bool IsUnset(string variable) => string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    static Sdl() => NativeLibrary.SetDllImportResolver(Assembly.GetExecutingAssembly(), Find);

    static nint Find(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library) return 0;
        // Who tells the player of half a library may come here for a box to do it with.
        return LinuxLibrary.IsCutShort(Path.Combine(AppContext.BaseDirectory, File())) ? throw new DllNotFoundException()
            : NativeLibrary.Load(File(), assembly, path);
    }

    static string File()
    {
        if (OperatingSystem.IsWindows()) return "SDL2.dll";
        return OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
    }
}
