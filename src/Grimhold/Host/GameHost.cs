namespace Grimhold;

/// <summary>Tells the engine what is the game's, and begins. The window, scripts and whole-game tests start it the same way.</summary>
static class GameHost
{
    const string FirstScene = GameDataManager.SplashScene, GalleryScene = "Gallery";

    /// <summary>The pictures that are read while the window opens.</summary>
    public static readonly string[] FirstPictures = ["ui/backgrounds/splash", "backgrounds/castle_wall", "ui/logo"];

    public static void Prepare()
    {
        Scenes.Source = Templates.Scene;
        Texts.Source = TextFiles.Find;
        Control.Sound = ButtonSound.Play;
        Http.LocalServer ??= EmbeddedServer.Answer;
        Layer.Prepare();
        GameWindow.MayClose = UnsavedNotice.MayClose;
        GameWindow.Icon = "ui/app_icon";
    }

    public static void Begin(bool inGallery)
    {
        Prepare();
        MainController.GetInstance();
        Scenes.Switch(inGallery ? GalleryScene : FirstScene);
    }

    /// <summary>
    /// The start of scripts, tests and benchmarks: what the splash does, at once and without a scene. Nothing is loaded twice.
    /// </summary>
    public static void Boot()
    {
        Prepare();
        MainController.GetInstance();
        if (!SplashController.HasLoaded) SplashController.LoadAtOnce();
    }

    /// <summary>The watch over the content that live editing needs; none in a published game.</summary>
    public static ContentWatch? Watch()
    {
        var watch = ContentWatch.Start();
        if (watch is null) return null;
        watch.Changed += folder =>
        {
            if (folder == "data") Stores.Forget();
            if (folder != "texts") return;
            TextFiles.Forget();
            Texts.Refresh();
        };
        return watch;
    }

    static GameHost()
    {
        ContentNames.Add("feature", () => Definitions.Get<FeatureLockData>().listFeatureLock.Select(known => known.name));
        Components.LookIn(typeof(GameHost).Assembly);
    }

    public static Script Script(string file, string[] lines, string pictures = "") => new(file, lines)
    {
        Begin = Begin,
        Open = template =>
        {
            if (Templates.Get(template).Get<PopupController>() is null) Engine.Script.OpenOnCanvas(template);
            else PopupManager.Open(template);
        },
        PictureFolder = pictures,
        Look = OneForm.Find,
        SetLanguage = language =>
        {
            if (!TextFiles.Folders.ContainsKey(language))
                throw new FormatException($"there is no language \"{language}\"{Nearest.Hint(language, TextFiles.Folders.Keys)}");
            Lang.Chosen = language;
            Texts.Language = language;
        },
    };
}
