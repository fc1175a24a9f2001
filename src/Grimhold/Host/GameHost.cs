namespace Grimhold;

/// <summary>Tells the engine what is the game's, and begins. The window, scripts and whole-game tests start it the same way.</summary>
static class GameHost
{
    const string FirstScene = GameDataManager.SplashScene, GalleryScene = "Gallery";

    /// <summary>Read while the window opens.</summary>
    public static readonly string[] FirstPictures = ["ui/backgrounds/splash", "backgrounds/castle_wall", "ui/logo"];

    /// <summary>"1.0.0".</summary>
    public static string Version { get; } = typeof(GameHost).Assembly.GetName().Version!.ToString(3);

    public static void Prepare()
    {
        Components.LookIn(typeof(GameHost).Assembly);
        Scenes.Source = Templates.Scene;
        Texts.Source = TextFiles.Find;
        Control.Sound = ButtonSound.Play;
        Layer.Prepare();
        GameWindow.Icon = "portraits/bram_gatewright";
    }

    public static void Begin(bool inGallery)
    {
        Prepare();
        MainController.GetInstance();
        Scenes.Switch(inGallery ? GalleryScene : FirstScene);
    }

    /// <summary>None in a published game.</summary>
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
        Engine.Script.Commands["stage"] = StageCommand.Help;
        Engine.Script.Own["stage"] = text =>
        {
            Prepare();
            if (GameDataManager.Known is null) ZombieSaveGameManager.instance.InitAllData();
            MainController.GetInstance();
            SceneLoad? load = null; // one that is on its way comes first
            return () => (load ??= StageCommand.Start(text)) is { IsDone: true };
        };
        (Engine.Script.Commands["enemy"], Engine.Script.Own["enemy"]) = (EnemyCommand.SendHelp, EnemyCommand.Send);
        (Engine.Script.Commands["hurt"], Engine.Script.Own["hurt"]) = (EnemyCommand.HurtHelp, EnemyCommand.Hurt);
        AtOnce("pause", "  let the battle stand still", _ => BattleSpeed.Ask("script", 0));
        AtOnce("slow", "0.1   the battle, to see each frame; 1 ends it", text => BattleSpeed.Ask("script", float.Parse(text, System.Globalization.CultureInfo.InvariantCulture)));
        (Engine.Script.Commands["expect enemies"], Engine.Script.Conditions["enemies"]) = (BattleConditions.EnemiesHelp, BattleConditions.Enemies);
        (Engine.Script.Commands["expect wall"], Engine.Script.Conditions["wall"]) = (BattleConditions.WallHelp, BattleConditions.Wall);
        AtOnce("ceasefire", "  heroes no longer shoot by themselves, so that what else hurts can be told", _ => Prefs.SetInt("AutoAttack", 0));
        AtOnce("send", "SupplyBird  into the battle: what would come only by chance", template => Templates.Get(template).Copy());
        AtOnce("store", "auto.tab 3  a value of the save, by its key; after the game has begun", text =>
        {
            if (text.Split(' ', 2) is not [var key, var value]) throw new FormatException("say key and value: store auto.tab 3");
            Property.SetText(key, value);
        });
        (Engine.Script.Commands["reward"], Engine.Script.Own["reward"]) = (RewardCommand.Help, RewardCommand.Give);
        (Engine.Script.Commands["learn"], Engine.Script.Own["learn"]) = (LessonCommand.Help, static _ => LessonCommand.Learn());
    }

    /// <summary>A command that takes no time.</summary>
    static void AtOnce(string command, string help, Action<string> run)
    {
        Engine.Script.Commands[command] = help;
        Engine.Script.Own[command] = text =>
        {
            run(text);
            return null;
        };
    }

    public static Script Script(string file, string[] lines, string pictures = "") => new(file, lines)
    {
        Begin = Begin,
        Mark = BattleConditions.Mark,
        Open = template =>
        {
            if (Templates.Get(template).Get<PopupController>() is null) Engine.Script.OpenOnCanvas(template);
            else PopupManager.Open(template);
        },
        PictureFolder = pictures,
        SetLanguage = language =>
        {
            if (!TextFiles.Folders.ContainsKey(language)) throw new FormatException($"there is no language \"{language}\"{Nearest.Hint(language, TextFiles.Folders.Keys)}");
            Prefs.SetText("save_language", language);
            Texts.Language = language;
        },
    };
}
