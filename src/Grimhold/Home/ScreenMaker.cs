namespace Grimhold;

/// <summary>Makes the pages and popups of the home screen after frames that had little to do, so that each opens at once.</summary>
public sealed class ScreenMaker : Component
{
    static readonly TimeSpan little = TimeSpan.FromMilliseconds(6);

    protected override void OnStarted()
    {
        if (GameWindow.Now is { } window) Run(Make(window));
    }

    IEnumerator<Wait> Make(GameWindow window)
    {
        yield return Wait.FrameEnd;
        foreach (var step in Steps())
        {
            while (window.Passed > little) yield return Wait.FrameEnd;
            step();
        }
    }

    /// <summary>The pictures of pages, too: between two of them there is only the bare wall.</summary>
    IEnumerable<Action> Steps()
    {
        foreach (var name in PagesIn(Node))
        {
            if (!Templates.IsMade(name)) yield return () => Templates.Get(name).CopyAhead();
            yield return () => Sprites.Preload(Templates.Get(name));
        }
        foreach (var name in Templates.Names.Where(name => name.StartsWith("Popup") && !Templates.IsMade(name)).ToList())
        {
            yield return () => Templates.Get(name);
            yield return () => Templates.Get(name).CopyAhead();
        }
    }

    /// <summary>Pages have pages of their own.</summary>
    static IEnumerable<string> PagesIn(Node tree)
    {
        foreach (var page in tree.GetAllBelow<HomeTabUI>(inactive: true))
        {
            yield return page.content;
            foreach (var inner in PagesIn(Templates.Get(page.content))) yield return inner;
        }
    }
}
