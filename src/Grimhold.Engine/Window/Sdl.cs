using System.Reflection;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>What the window library's own binding keeps to itself.</summary>
static unsafe class Sdl
{
    const string Library = "SDL2";

    [DllImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static extern void AddEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> callback, nint data);

    [DllImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static extern void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> callback, nint data);

    [DllImport(Library, EntryPoint = "SDL_GL_GetProcAddress")]
    public static extern nint GraphicsFunction([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(Library, EntryPoint = "SDL_GL_GetDrawableSize")]
    public static extern void DrawableSize(nint window, out int width, out int height);

    [DllImport(Library, EntryPoint = "SDL_CreateRGBSurfaceWithFormatFrom")]
    static extern nint Surface(uint* pixels, int width, int height, int depth, int pitch, uint format);

    [DllImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    static extern void SetWindowIcon(nint window, nint surface);

    [DllImport(Library, EntryPoint = "SDL_FreeSurface")]
    static extern void FreeSurface(nint surface);

    /// <summary>For the window's title and the task bar.</summary>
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

    /// <summary>Works without a window, and before the library is told to begin.</summary>
    [DllImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox")]
    public static extern int ShowMessage(uint kind, [MarshalAs(UnmanagedType.LPUTF8Str)] string title, [MarshalAs(UnmanagedType.LPUTF8Str)] string text, nint window);

    struct Locale { public nint Language, Country; }

    [DllImport(Library, EntryPoint = "SDL_GetPreferredLocales")]
    static extern Locale* PreferredLocales();

    /// <summary>"de", "pt"; none if the system does not say.</summary>
    public static string? PreferredLanguage()
    {
        var all = PreferredLocales();
        if (all is null) return null;
        try { return Marshal.PtrToStringUTF8(all[0].Language); }
        finally { Free((nint)all); }
    }

    [DllImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    static extern nint VideoDriver();

    /// <summary>Known before the library is asked.</summary>
    public static bool HasNoServer => OperatingSystem.IsLinux() && !IsDriverChosen && IsUnset("DISPLAY") && IsUnset("WAYLAND_DISPLAY");

    /// <summary>Without a display the library draws into nothing and says nothing about it.</summary>
    public static bool HasDisplay => IsDriverChosen || Marshal.PtrToStringUTF8(VideoDriver()) is not (null or "dummy" or "offscreen" or "KMSDRM" or "evdev");

    static bool IsDriverChosen => !IsUnset("SDL_VIDEODRIVER");
    static bool IsUnset(string variable) => string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    static Sdl() => NativeLibrary.SetDllImportResolver(Assembly.GetExecutingAssembly(), Find);

    static nint Find(string name, Assembly assembly, DllImportSearchPath? path) => name != Library ? 0 : NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0", assembly, path);
}
