using System.Text;

namespace Grimhold.Tests;

/// <summary>
/// Base of tests that begin as the program does, on an empty save. Scenes and popups that a test adds stand beside the game's own.
/// </summary>
public abstract class AppTest(bool boot = false) : GameTest(boot), ITemplateSource
{
    static readonly ITemplateSource game = new TemplateFolder(Path.Combine(ContentFiles.Source!, "templates"));
    readonly Dictionary<string, string> added = [];

    public override void Dispose()
    {
        base.Dispose();
        if (added.Count > 0) Templates.Source = null!;
    }

    protected void Add(string path, string template)
    {
        added[path] = template;
        Templates.Source = this;
    }

    IEnumerable<string> ITemplateSource.List() => game.List().Except(added.Keys).Concat(added.Keys);
    Stream ITemplateSource.Read(string path) =>
        added.TryGetValue(path, out var text) ? new MemoryStream(Encoding.UTF8.GetBytes(text)) : game.Read(path);

    /// <summary>Plays from the first frame until the player can do something.</summary>
    protected static void Start()
    {
        GameHost.Begin(inGallery: false);
        Play(3);
    }

    /// <summary>Ends the program and begins it again at another time of the device's clock.</summary>
    protected static void StartAgain(DateTime now)
    {
        World.Now.Exit();
        World.Restart();
        Clock.Set(now);
        Start();
    }

    protected static void PressBack()
    {
        Keys.Press(Key.Escape);
        Frame();
    }

    /// <summary>The names of the popups that are open, the uppermost last.</summary>
    protected static string OpenPopups() =>
        string.Join(' ', PopupManager.Instance.Node.Children.Where(n => n.Get<PopupController>() is { IsOpen: true }).Select(n => n.Name));
}
