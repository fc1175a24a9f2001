namespace Grimhold;

/// <summary>Makes the pages and popups of the home screen after frames that had little to do, so that each opens at once.</summary>
public sealed class ScreenMaker : Component
{
    protected override void OnStarted()
    {
        if (GameWindow.Now is not null) Run(Make());
    }

    IEnumerator<Wait> Make()
    {
        yield return Wait.FrameEnd;
        foreach (var step in Steps())
        {
            while (GameWindow.IsBusy) yield return Wait.FrameEnd;
            step();
        }
    }

    IEnumerable<Action> Steps()
    {
        // What the shop's shelves look up: each reads files and the save when it is first asked.
        yield return () => BonusPackManager.GetInstance();
        yield return () => SpecialOfferManager.GetInstance();
        yield return () => Copying.Double(Templates.Get("PackCell")).GetBelow<PackView>()!.Show(PackShelf.Starter1);
        int recent = 0;
        foreach (var name in PagesIn(Node).Concat(Templates.Names.Where(name => name.StartsWith("Popup")).Append("CityRoad").ToList()))
        {
            if (!Templates.IsMade(name)) recent++;
            yield return () => Templates.Get(name);
            yield return () => Templates.Get(name).CopyAhead();
            // All of it stays: moved aside a little at a time, it won't hold up a collection while a screen opens.
            if (recent < 10) continue;
            yield return () => GC.Collect(1);
            recent = 0;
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
