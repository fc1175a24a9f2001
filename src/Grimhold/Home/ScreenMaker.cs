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
        foreach (var name in PagesIn(Node).Concat(Templates.Names.Where(name => name.StartsWith("Popup")).ToList()).Where(name => !Templates.IsMade(name)))
            foreach (var step in (Action<string>[])[name => Templates.Get(name), name => Templates.Get(name).CopyAhead()])
            {
                while (window.Passed > little) yield return Wait.FrameEnd;
                step(name);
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
