using System.Diagnostics;

namespace Grimhold.Engine;

/// <summary>
/// Keeps the window where the player left it, over full screen, maximising and the end of the program. The system answers when it
/// likes, so what it was asked for is looked after for a while, and what it reports counts once it has lasted.
/// </summary>
sealed class Standing
{
    const string FullScreenKey = "fullScreen", PlaceKey = "window";
    const int WidestBorder = 100, SettlingFrames = 10;
    static readonly TimeSpan settling = TimeSpan.FromSeconds(1.5), lasting = TimeSpan.FromSeconds(0.2);

    readonly bool isForScripts;
    nint window;
    WindowPlace place, seen;
    long stood, changed;
    int frames; // since it stood
    bool wasFullScreen;

    /// <summary>
    /// Finds the place where the window will open. A script's window has the shape of the design and forgets its place, so that
    /// pictures show the same everywhere.
    /// </summary>
    public Standing(bool isForScripts)
    {
        this.isForScripts = isForScripts;
        var screens = Sdl.Screens();
        var left = isForScripts ? null : WindowPlace.Read(Prefs.GetText(PlaceKey));
        place = left?.On(screens) ?? WindowPlace.First(screens[0], isHigh: isForScripts);
    }

    /// <summary>The size that the window is to have, in pixels.</summary>
    public (int Width, int Height) Size => (place.Width, place.Height);

    public bool IsMinimised { get; private set; }

    /// <summary>
    /// Whether the window fills the whole screen. Back from there it is as before: the library would
    /// give it the size first asked for.
    /// </summary>
    public bool IsFullScreen
    {
        get => Sdl.WindowFlags(window).HasFlag(Sdl.Flags.FullScreen);
        set
        {
            if (value == IsFullScreen) return;
            Sdl.SetFullScreen(window, value);
            if (!value) Put();
        }
    }

    /// <summary>Puts the window where it belongs, once the library has made it, and before it is shown with the first frame.</summary>
    public void Begin(nint window)
    {
        this.window = window;
        Put();
        if (!isForScripts && Prefs.GetInt(FullScreenKey) == 1) IsFullScreen = true;
    }

    void Put()
    {
        Expect();
        Sdl.Resize(window, place.Width, place.Height);
        Sdl.Move(window, place.X, place.Y);
        if (place.IsMaximised) Sdl.Maximise(window);
    }

    void Expect()
    {
        stood = Stopwatch.GetTimestamp();
        frames = 0;
    }

    /// <summary>Looks before each frame what player and system have done with the window.</summary>
    public void Follow()
    {
        var flags = Sdl.WindowFlags(window);
        bool isFullScreen = flags.HasFlag(Sdl.Flags.FullScreen);
        IsMinimised = flags.HasFlag(Sdl.Flags.Minimised);
        if (!IsMinimised && !isFullScreen) Remember(flags.HasFlag(Sdl.Flags.Maximised));
        if (isFullScreen != wasFullScreen)
        {
            wasFullScreen = isFullScreen;
            if (!isForScripts) Prefs.SetInt(FullScreenKey, isFullScreen ? 1 : 0);
            GameWindow.FullScreenChanged.Raise();
        }
        if (IsMinimised) GameWindow.Minimised.Raise();
    }

    void Remember(bool isMaximised)
    {
        bool isSettling = frames++ < SettlingFrames || Stopwatch.GetElapsedTime(stood) < settling;
        if (place.IsMaximised && !isMaximised && !isSettling)
        {
            Keep(place with { IsMaximised = false });
            Expect();
        }
        var frame = Sdl.WindowFrame(window);
        var now = isMaximised ? place with { IsMaximised = true } : new(frame.X, frame.Y, frame.Width, frame.Height);
        if (now != seen) changed = Stopwatch.GetTimestamp();
        seen = now;
        if (now == place || Stopwatch.GetElapsedTime(changed) < lasting) return;
        if (isSettling) Correct(Math.Abs(frame.X - place.X) + Math.Abs(frame.Y - place.Y));
        else Keep(now);
    }

    void Keep(WindowPlace now)
    {
        place = now;
        if (!isForScripts) Prefs.SetText(PlaceKey, place.ToString());
    }

    /// <summary>
    /// Puts the window right where a system has not. Some forget that a window was maximised. Some put its border where the picture
    /// should begin, and only now know how wide that is.
    /// </summary>
    void Correct(int away)
    {
        if (place.IsMaximised) Sdl.Maximise(window);
        else if (away is > 0 and < WidestBorder) Sdl.Move(window, place.X, place.Y);
        changed = Stopwatch.GetTimestamp();
    }
}
