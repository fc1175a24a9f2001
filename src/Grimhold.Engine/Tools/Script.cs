using System.Globalization;

namespace Grimhold.Engine;

/// <summary>
/// Plays the game from a text, a command a line (see Commands), and stops at the first thing that does not hold. Whoever
/// runs the frames calls BeforeFrame ahead of each: the window, or Play, which runs them as fast as they come.
/// </summary>
public sealed class Script
{
    const double Patience = 30; // seconds that "wait until" waits
    const string OwnCanvas = "Opened";
    static readonly string[] Settings = ["save", "seed", "clock", "language", "size", "speed"];

    static readonly Dictionary<string, string> builtIn = new()
    {
        ["save"] = "DIR  play on this save; without it on a fresh one that is thrown away",
        ["seed"] = "7  repeat the same draws",
        ["clock"] = "2026-03-05 14:25",
        ["language"] = "Thai",
        ["size"] = "540 960  of the window",
        ["speed"] = "8  times as fast",
        ["gallery"] = "  begin there instead of with the game",
        ["restart"] = "[killed]  close the game, or have it killed, and open it again on the same save",
        ["scene"] = "HomeScene2",
        ["open"] = "PopupWin  show a template",
        ["wait"] = "2  seconds",
        ["wait until"] = "CONDITION  see expect",
        ["expect"] = "CONDITION  btnHome | not btnHome | lblCoins 1.5K | scene HomeScene2 | sound coin",
        ["mark"] = "  conditions that ask what has happened count from here",
        ["tap"] = "btnHome  press a widget; fails if it is covered or disabled",
        ["press"] = "540 900  a place, from the upper left corner of 1080 x 1920",
        ["hold"] = "btnPause 1.6  keep the finger on a widget for so many seconds",
        ["drag"] = "FROM TO  widgets or places",
        ["key"] = "back | enter | ...",
        ["type"] = "TEXT",
        ["see"] = "NAME  save a picture; fails if a text has too little room, a page far too much, or a button lies beside its page",
    };

    /// <summary>
    /// The commands for the program's help: what follows a command, then, after two blanks, what it does. The game's own come last.
    /// </summary>
    public static Dictionary<string, string> Commands => new([
        .. builtIn,
        .. Components.OneOfEach<ScriptCommand>().Select(own => KeyValuePair.Create(own.Name, own.Help)),
        .. Components.OneOfEach<ScriptCondition>().Select(own => KeyValuePair.Create($"expect {own.Name}", own.Help))]);

    /// <summary>Starts the game as a script wishes: from nothing to its first scene, or, if true, to the gallery.</summary>
    public required Action<bool> Begin { get; init; }

    /// <summary>Shows a template as the game would; by default on a canvas of its own.</summary>
    public Action<string> Open { get; init; } = OpenOnCanvas;
    public Action<string> SetLanguage { get; init; } = language => Texts.Language = language;
    public string PictureFolder { get; init; } = "";

    /// <summary>Tells what is wrong on the screen by the game's own rules; asked whenever a picture is taken.</summary>
    public Func<string?> Look { get; init; } = () => null;

    /// <summary>The seconds from one frame to the next, when there is no window.</summary>
    public double FrameSeconds { get; set; } = 1 / 60.0;

    readonly string file;
    readonly string[] lines;
    readonly Dictionary<string, ScriptCommand> commands = Components.OneOfEach<ScriptCommand>().ToDictionary(own => own.Name);
    readonly Dictionary<string, ScriptCondition> conditions = Components.OneOfEach<ScriptCondition>().ToDictionary(own => own.Name);
    readonly List<string> errors = [];
    readonly IEnumerator<Func<bool>?> steps;
    Func<bool>? waiting;
    int line;

    public Script(string file, string[] lines)
    {
        this.file = file;
        this.lines = lines;
        steps = Steps().GetEnumerator();
        Log.Failed += Hear;
    }

    /// <summary>Whether the game runs already; set by whoever plays lines in one that does.</summary>
    public bool HasBegun { get; set; }

    /// <summary>Picks the errors of the log that don't end the script.</summary>
    public Predicate<string>? Tolerates { get; set; }

    public bool IsOver { get; private set; }

    /// <summary>The first thing that did not hold, with file and line.</summary>
    public string? Fault { get; private set; }

    /// <summary>How many frames pass for each that is drawn.</summary>
    public int Speed { get; private set; } = 1;

    /// <summary>The widget that a script means by this name.</summary>
    public static Node Find(string name) => ScriptNodes.Find(name);

    /// <summary>Whether a press on the middle of a widget reaches it.</summary>
    public static bool IsFree(Node widget) => ScriptNodes.IsFree(widget) is null;

    void Hear(string error)
    {
        if (Tolerates?.Invoke(error) != true) errors.Add(error);
    }

    /// <summary>Runs commands up to the next one that takes time.</summary>
    public void BeforeFrame()
    {
        if (IsOver) return;
        try
        {
            if (HasBegun)
                foreach (var condition in conditions.Values) condition.Watch();
            do
            {
                if (errors.Count > 0) throw new ScriptException(errors[0]);
                if (waiting != null && !waiting()) return;
                waiting = null;
                if (!steps.MoveNext()) break;
                waiting = steps.Current;
            }
            while (true);
        }
        catch (Exception e) when (e is ScriptException or FormatException or KeyNotFoundException or TemplateException or IOException
            or UnauthorizedAccessException)
        {
            Fault = line == 0 ? $"{file}: {e.Message}" : $"{file}:{line}: {lines[line - 1].Trim()}: {e.Message}";
        }
        IsOver = true;
        Log.Failed -= Hear;
    }

    /// <summary>Plays the script to its end without a window, faster than real time; answers what did not hold.</summary>
    public string? Play()
    {
        while (true)
        {
            BeforeFrame();
            if (IsOver) return Fault;
            World.Now.Frame(FrameSeconds);
            World.Now.EndFrame();
        }
    }

    // ---------------------------------------------------------------- the program around the game

    void Start(bool inGallery)
    {
        HasBegun = true;
        Begin(inGallery);
    }

    /// <summary>Closes the game and opens it again at the same time of day, on the same save unless another is named.</summary>
    void Restart(bool isKilled = false, string? folder = null)
    {
        var (now, size) = (Clock.Now, Screen.Size);
        if (!isKilled) World.Now.Exit();
        if (folder != null) DataFolder.Root = folder;
        World.Restart();
        Clock.Set(now);
        Screen.Size = size;
        Begin(false);
    }

    public static void OpenOnCanvas(string template)
    {
        var canvas = Scene.Find(OwnCanvas) ?? Scene.Add(Canvas.Make(OwnCanvas));
        canvas.MoveToLast();
        Templates.Get(template).Copy(canvas);
    }

    // ---------------------------------------------------------------- commands

    /// <summary>
    /// Runs the lines one after the other. Each answers what has to become true before the next one comes; none is at once.
    /// </summary>
    IEnumerable<Func<bool>?> Steps()
    {
        for (line = 1; line <= lines.Length; line++)
        {
            var text = lines[line - 1].Trim();
            if (text.Length == 0 || text[0] == '#') continue;
            int blank = text.IndexOf(' ');
            var (command, rest) = blank < 0 ? (text, "") : (text[..blank], text[(blank + 1)..].Trim());
            if (commands.GetValueOrDefault(command) is { BeginsGame: true }) HasBegun = true;
            else if (!HasBegun && !Settings.Contains(command)) Start(command == "gallery");
            yield return Run(command, rest);
        }
        line = lines.Length;
        if (!HasBegun) Start(false);
        yield return Frames(1); // for errors of the last command
    }

    Func<bool>? Run(string command, string rest)
    {
        switch (command)
        {
            case "save":
                if (HasBegun) Restart(folder: rest);
                else DataFolder.Root = rest;
                return null;
            case "seed": Rand.Seed(Number(rest)); return null;
            case "clock": Clock.Set(DateTime.Parse(rest, CultureInfo.InvariantCulture)); return null;
            case "language": SetLanguage(rest); return null;
            case "size": SetSize(Point(rest)); return Frames(2);
            case "speed": Speed = Math.Clamp(Number(rest), 1, 100); return null;

            case "gallery": return Frames(2);
            case "restart": Restart(isKilled: rest == "killed"); return Frames(2);
            case "scene":
                if (Scenes.Switch(rest) is not { } load) throw new ScriptException("the scene can't be loaded");
                return Until(() => load.IsDone, () => "the scene does not come");
            case "open": Open(rest); return Frames(2);

            case "wait" when rest.StartsWith("until "): return Until(() => Wrong(rest[6..]) is null, () => Wrong(rest[6..])!);
            case "wait": return Seconds(Values.Number(rest));
            case "expect": return Wrong(rest) is { } wrong ? throw new ScriptException(wrong) : null;
            case "mark":
                Sounds.ForgetPlayed();
                foreach (var condition in conditions.Values) condition.Mark();
                return null;

            case "tap":
                var node = ScriptNodes.Find(rest);
                if (ScriptNodes.IsFree(node) is { } why) throw new ScriptException($"{rest} {why}");
                return Press(Pointer.PixelOf(node));
            case "press": return Press(Pixel(rest));
            case "hold": return Hold(rest);
            case "drag": return Drag(rest);
            case "key": Keys.Press(rest == "back" ? Key.Escape : Enum.Parse<Key>(rest, ignoreCase: true)); return Frames(3);
            case "type": Keys.Type(rest); return Frames(2);

            case "see": return See(rest);
            case var name when commands.TryGetValue(name, out var own): return own.Run(rest);
            default: throw new ScriptException($"there is no such command{Nearest.Hint(command, Commands.Keys)}");
        }
    }

    /// <summary>
    /// Checks a condition such as "btnHome", "not btnHome", "lblCoins 1.5K", "scene HomeScene2", "sound coin": none if it
    /// holds, else what is there instead.
    /// </summary>
    string? Wrong(string condition)
    {
        int blank = condition.IndexOf(' ');
        var (name, rest) = blank < 0 ? (condition, "") : (condition[..blank], condition[(blank + 1)..].Trim());
        if (name == "scene") return Scenes.Current == rest ? null : $"the scene is {Scenes.Current}";
        if (name == "sound") return Sounds.Played.Contains(rest) ? null : $"\"{rest}\" was not played{Nearest.Hint(rest, Sounds.Played)}";
        if (conditions.TryGetValue(name, out var own)) return own.Wrong(rest);
        if (name == "not") return ScriptNodes.All(rest) is [var there, ..] ? $"there is \"{there.Path}\"" : null;
        if (rest.Length == 0) return ScriptNodes.All(name).Count > 0 ? null : ScriptNodes.Missing(name);
        var shown = ScriptNodes.All(name).Select(n => n.GetBelow<Label>()).OfType<Label>().Select(l => l.Text).ToList();
        if (shown.Contains(rest)) return null;
        if (shown.Count > 0) return $"{name} shows \"{string.Join("\", \"", shown)}\"";
        if (ScriptNodes.All(name).Count > 0) return $"{name} shows no text";
        return ScriptNodes.Missing(name);
    }

    static Func<bool> Hold(string rest)
    {
        int blank = rest.LastIndexOf(' ');
        if (blank < 0 || !Values.TryNumber(rest[blank..], out float seconds)) throw new FormatException("say how long: btnPause 1.6");
        var at = Pixel(rest[..blank]);
        Pointer.Press(at);
        var held = Seconds(seconds);
        var settled = Frames(3);
        var isDown = true;
        return () =>
        {
            if (!held()) return false;
            if (isDown) Pointer.Release(at);
            isDown = false;
            return settled();
        };
    }

    Func<bool>? Drag(string rest)
    {
        // From one place to another: "540 900 540 300", "heroCard slot2", "heroCard 540 300".
        var parts = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int first = char.IsLetter(parts[0][0]) ? 1 : 2;
        var (from, to) = (Pixel(string.Join(' ', parts[..first])), Pixel(string.Join(' ', parts[first..])));
        Pointer.Press(from);
        int step = 0;
        return () =>
        {
            const int steps = 20;
            if (step > steps) return true;
            Pointer.Move(Vector2.Lerp(from, to, step / (float)steps));
            if (step++ == steps) Pointer.Release(to);
            return false;
        };
    }

    Func<bool> Press(Vector2 pixel)
    {
        Pointer.Tap(pixel);
        return Frames(4); // down, up, and a frame for what it sets off
    }

    Func<bool>? See(string name)
    {
        if (GameWindow.Now is { } window)
        {
            Directory.CreateDirectory(PictureFolder);
            window.Save(Path.Combine(PictureFolder, name + ".png"));
        }
        var drawn = Frames(2);
        return () =>
        {
            if (!drawn()) return false;
            if (TextFit.Find() is [var (label, what), ..]) throw new ScriptException($"\"{label.Text}\" in {label.Node.Path} {what}");
            if (PageFit.Find() is [var (page, part), ..]) throw new ScriptException($"{part * 100:0} % of {page.Path} is blank");
            if (PageFit.FindBeside() is [var control, ..]) throw new ScriptException($"{control.Path} lies outside its page");
            if (Look() is { } wrong) throw new ScriptException(wrong);
            return true;
        };
    }

    static void SetSize(Vector2 size)
    {
        if (GameWindow.Now is { } window) window.Resize((int)size.X, (int)size.Y);
        else Screen.Size = size;
    }

    // ---------------------------------------------------------------- waiting

    static Func<bool> Frames(int count) => () => count-- <= 0;

    static Func<bool> Seconds(float seconds)
    {
        double due = GameTime.Real + seconds;
        return () => GameTime.Real >= due - 1e-6;
    }

    static Func<bool> Until(Func<bool> test, Func<string> wrong)
    {
        double last = GameTime.Real + Patience;
        return () => test() || (GameTime.Real < last ? false : throw new ScriptException($"after {Patience} seconds still {wrong()}"));
    }

    // ---------------------------------------------------------------- values

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    static Vector2 Point(string text) => (Vector2)Values.Read(text, typeof(Vector2))!;

    /// <summary>
    /// The pixel of the window that a text means: a widget's middle, or design pixels from the upper left corner of 1080 x 1920.
    /// </summary>
    static Vector2 Pixel(string text)
    {
        if (char.IsLetter(text[0])) return Pointer.PixelOf(ScriptNodes.Find(text));
        var at = Point(text);
        return Screen.ToPixel(new(at.X - 540, 960 - at.Y));
    }
}
