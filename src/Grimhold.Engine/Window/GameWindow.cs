using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>The window that the game runs in. Each drawing of the library is one frame of the world.</summary>
public sealed class GameWindow : Game
{
    readonly GraphicsDeviceManager graphics;
    readonly Standing standing;
    readonly FramePace pace = new();
    readonly IdleCollector collector = new();
    readonly Action begin;
    Projector? projector;
    Action? draw;
    readonly List<PosixSignalRegistration> endings = [];
    string? picturePath;
    bool isShown, mustEnd;
    long began;
    Task ahead = Task.CompletedTask;

    /// <summary>
    /// The line of the log before the first word to the graphics driver. One that can't be loaded ends the whole program: then nothing
    /// follows.
    /// </summary>
    public const string Opening = "the window opens, by the system's graphics driver";

    /// <summary>The running window; none in runs without one.</summary>
    public static GameWindow? Now { get; private set; }

    /// <summary>The highest number of frames a second, on every display.</summary>
    public static int FrameRate { get; set; } = 60;

    /// <summary>The picture in the title and the task bar.</summary>
    public static string Icon { get; set; } = "";

    /// <summary>The seconds that every frame lasts, for measures, if set; the next one follows at once.</summary>
    public static double? FrameSeconds { get; set; }

    /// <summary>Whether each frame waits for all its pictures: for scripts, so that they show the same on every machine.</summary>
    public static bool IsExact { get; set; }

    /// <summary>Asked when the player closes the window or quits; false keeps the game running.</summary>
    public static Func<bool> MayClose { get; set; } = () => true;

    /// <summary>Raised after each frame.</summary>
    public event Action? Drawn;

    /// <summary>Raised in each frame of which nobody sees anything: none is drawn until the window comes back.</summary>
    public static Signal Minimised { get; } = new();

    /// <summary>Raised when the window has changed to full screen or back, by a key, the settings or the system.</summary>
    public static Signal FullScreenChanged { get; } = new();

    /// <summary>The time since this frame began.</summary>
    public TimeSpan Passed => Stopwatch.GetElapsedTime(began);

    /// <summary>Whether this frame has had so much to do that work which can wait should. Never in runs without a window.</summary>
    public static bool IsBusy => Now is { } window && window.Passed > TimeSpan.FromMilliseconds(6);

    /// <summary>The time that our own code took in the last frame; Quads and Draws tell how much was drawn.</summary>
    public TimeSpan Work { get; private set; }
    public int Quads => projector?.Batch.Quads ?? 0;
    public int Draws => projector?.Batch.Draws ?? 0;

    /// <summary>The memory that the pictures take on the graphics card.</summary>
    public long TextureBytes => projector?.Atlas.Bytes ?? 0;

    /// <summary>
    /// Opens the window, plays until it is closed, and answers the program's exit code. begin runs once the first frame can be
    /// drawn; the pictures that it needs are read while the window opens.
    /// </summary>
    public static int Run(string title, Action begin, params string[] first)
    {
        const int noWindow = 2;
        const string noDisplay = "there is no display";
        if (Sdl.HasNoServer) return Refuse(noDisplay);
        LargeBlocks.GiveBack();
        ShaderCache.SpareFullDisk();
        var pictures = Task.Run(() => Sprites.ReadAhead(first));
        var letters = Task.Run(TextPicture.ReadAhead);
        Log.Line(Opening);
        Sdl.ShowSigns();
        try
        {
            using var window = new GameWindow(title, begin);
            if (!Sdl.HasDisplay) return Refuse(noDisplay);
            window.ahead = Task.WhenAll(letters, pictures.ContinueWith(_ => Sprites.PrepareAhead(first))); // for the size that is known now
            window.Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException e)
        {
            return Refuse($"the graphics card or its driver can't draw it ({(e.InnerException ?? e).Message.ReplaceLineEndings(" ")})");
        }

        int Refuse(string reason)
        {
            Log.Warn($"{title} can't open its window: {reason}");
            return noWindow;
        }
    }

    GameWindow(string title, Action begin)
    {
        this.begin = begin;
        Window.Title = title;
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        standing = new(isForScripts: IsExact);
        var (width, height) = standing.Size;
        graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            SynchronizeWithVerticalRetrace = true,
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
        };
        Screen.Size = new(width, height);
        Now = this;
    }

    protected override void LoadContent()
    {
        Log.Line("the window is open");
        Sounds.Open(); // not before: both load libraries, and the window would wait
        standing.Begin(Window.Handle);
        Measure();
        projector = new(GraphicsDevice);
        Sprites.Atlas = projector.Atlas;
        WindowEvents.Begin();
        foreach (var signal in (PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP])
            endings.Add(PosixSignalRegistration.Create(signal, EndProperly));
        ahead.Wait();
        begin();
        if (Icon != "") Task.Run(ReadIcon);
        pace.Passed();
    }

    void ReadIcon()
    {
        var picture = ((IPictured)Sprites.Get(Icon)).Read();
        picture.DivideByAlpha();
        MainThread.Post(() =>
        {
            Sdl.SetIcon(Window.Handle, picture);
            picture.Dispose();
        });
    }

    /// <summary>
    /// Takes over the size that the window really has. The system may take its time to change it, or refuse; the
    /// library believes what it asked for.
    /// </summary>
    void Measure()
    {
        Sdl.DrawableSize(Window.Handle, out int width, out int height);
        if (width <= 0 || height <= 0) return; // minimised
        var buffer = GraphicsDevice.PresentationParameters;
        if (buffer.BackBufferWidth != width || buffer.BackBufferHeight != height)
        {
            (buffer.BackBufferWidth, buffer.BackBufferHeight) = (width, height);
            GraphicsDevice.Viewport = new(0, 0, width, height);
        }
        Screen.Size = new(width, height);
    }

    protected override void Draw(Microsoft.Xna.Framework.GameTime time)
    {
        began = Stopwatch.GetTimestamp();
        if (WindowEvents.FullScreenPressed) IsFullScreen = !IsFullScreen;
        WindowEvents.FullScreenPressed = false;
        standing.Follow();
        Measure();
        if (!isShown) ShowEmpty();
        double passed = pace.Passed();
        World.Now.Frame(FrameSeconds ?? passed);
        World.Now.EndFrame(standing.IsMinimised ? null : draw ??= projector!.Draw);
        Work = Passed;
        if (picturePath != null) SavePicture(picturePath);
        picturePath = null;
        collector.Advance();
        World.Guard("drawn", Drawn);
    }

    /// <summary>Shows one empty frame, for software drivers only notice the window's size when they show something.</summary>
    void ShowEmpty()
    {
        isShown = true;
        GraphicsDevice.Clear(Color.Black);
        GraphicsDevice.Present();
    }

    protected override void EndDraw()
    {
        if (!standing.IsMinimised) base.EndDraw();
        if (FrameSeconds is null) pace.Wait(FrameRate);
    }

    public bool IsFullScreen
    {
        get => standing.IsFullScreen;
        set => standing.IsFullScreen = value;
    }

    public void Resize(int width, int height)
    {
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (width, height);
        graphics.ApplyChanges();
    }

    /// <summary>Writes what this frame shows as a PNG, once it is drawn.</summary>
    public void Save(string path) => picturePath = path;

    /// <summary>Whether a picture waits for the next frame that is drawn.</summary>
    public bool IsSaving => picturePath != null;

    void SavePicture(string path)
    {
        var size = GraphicsDevice.PresentationParameters;
        using var bitmap =
            new SKBitmap(new SKImageInfo(size.BackBufferWidth, size.BackBufferHeight, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var bytes = new byte[bitmap.ByteCount];
        GraphicsDevice.GetBackBufferData(bytes);
        Marshal.Copy(bytes, 0, bitmap.GetPixels(), bytes.Length);
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>Ends the program when the system or a terminal asks for it, as if its window were closed.</summary>
    void EndProperly(PosixSignalContext asked)
    {
        asked.Cancel = true;
        MainThread.Post(End);
    }

    /// <summary>Closes the window without asking.</summary>
    public void End()
    {
        mustEnd = true;
        Exit();
    }

    /// <summary>
    /// Ends the world before the window closes. Everything is destroyed, so that last hooks can save; then the queue empties,
    /// then the preferences are written.
    /// </summary>
    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        if (!mustEnd) World.Guard("closing", () => args.Cancel = !MayClose());
        if (args.Cancel) return;
        World.Now.Exit();
        base.OnExiting(sender, args);
    }

    protected override void UnloadContent()
    {
        WindowEvents.End();
        foreach (var ending in endings) ending.Dispose();
        Sprites.Atlas = null;
        projector?.Dispose();
        Now = null;
    }
}
