namespace Grimhold;

/// <summary>Makes the pages and popups of the home screen after frames that had little to do, so that each opens at once.</summary>
public sealed class ScreenMaker : Component
{
    const int UsualRewards = 6; // of a pack
    const long MostRecent = 2_000_000; // bytes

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
        long collected = GC.GetTotalAllocatedBytes();
        foreach (var name in PagesIn(Node).Concat(Templates.Names.Where(name => name.StartsWith("Popup")).Append("CityRoad").ToList()))
        {
            yield return () => Templates.Get(name);
            yield return () => Templates.Get(name).CopyAhead();
            yield return () => Templates.Get(name).CopyAhead().GetAllBelow<RewardRow>(inactive: true)
                .ForEach(row => row.Make(UsualRewards));
            // All of it stays: moved aside a little at a time, it won't hold up a collection while a screen opens.
            if (GC.GetTotalAllocatedBytes() - collected < MostRecent) continue;
            yield return () => GC.Collect(1);
            collected = GC.GetTotalAllocatedBytes();
        }
    }

    /// <summary>The templates of the pages in a tree, with those in the pages themselves.</summary>
    static IEnumerable<string> PagesIn(Node tree)
    {
        foreach (var page in tree.GetAllBelow<HomeTabUI>(inactive: true))
        {
            yield return page.content;
            foreach (var inner in PagesIn(Templates.Get(page.content))) yield return inner;
        }
    }
}
