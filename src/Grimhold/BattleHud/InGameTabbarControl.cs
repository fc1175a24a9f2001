namespace Grimhold;

/// <summary>The pages of the drawer, one for each of its tabs.</summary>
public sealed class InGameTabbarControl : Component
{
    /// <summary>
    /// By how many rows the drawer stands lower at most: over the dock, where what lies on the towers would look out else, and beside the
    /// street.
    /// </summary>
    const int MostFree = 2, MostFreeBeside = 3;
    const int FreeInShop = 2;
    /// <summary>The part of the way to its height that the drawer goes in a second, so that the eye can follow the tabs.</summary>
    const float Glides = 16;

    public Node tabHeroes, tabWeapons;
    public Node? tabResearch, tabShop;
    /// <summary>The whole drawer. It is only as high as the rows of its page.</summary>
    public Node sheet;
    public Outward outward;
    public float rowHeight = 172;

    /// <summary>
    /// The names on the tab of cannons and perks, open and closed. On the endless road it holds perks alone: the cannons stay at home.
    /// </summary>
    public List<Label> lblResearch;

    /// <summary>The list of cannons and perks.</summary>
    ScrollList? list;

    protected override void OnCreated() => list = tabResearch?.GetBelow<ScrollList>(inactive: true);

    protected override void OnEnabled()
    {
        sheet.Y = Height;
        foreach (var label in lblResearch) label.Term = Scene.All<CastleMachines>().Count > 0 ? "tab_cannons" : "perks";
    }

    /// <summary>
    /// Fits the drawer to its page: another one has other rows, and heroes take their places when the drawer may stand open already.
    /// </summary>
    protected override void OnFrame()
    {
        float way = Height - sheet.Y;
        if (way != 0) sheet.Y = Math.Abs(way) < 1 ? Height : sheet.Y + way * Math.Min(1, GameTime.RealDelta * Glides);
    }

    float Height => -rowHeight * Math.Min(Free, outward.IsOut ? MostFreeBeside : MostFree);

    /// <summary>How many rows the open page has room for, but nothing to show in.</summary>
    int Free
    {
        get
        {
            if (tabResearch is { IsOn: true })
                return list.OrNull() is { Content: { } rows } view
                    ? Math.Max(0, (int)((view.Node.Box!.Size.Y - rows.Size.Y) / rowHeight)) : 0;
            if (tabShop is { IsOn: true }) return FreeInShop;
            int free = 0;
            foreach (var row in Hud?.listHeroInGame ?? [])
                if (!row.Node.IsOn) free++;
            return free;
        }
    }

    public void OnSelectTabHeroes(bool on) => Show(tabHeroes, on);
    public void OnSelectTabWeapon(bool on) => Show(tabWeapons, on);
    public void OnSelectTabResearch(bool on) => Show(tabResearch, on);
    public void OnSelectTabShop(bool on) => Show(tabShop, on);

    void Show(Node? tab, bool on)
    {
        foreach (var one in (ReadOnlySpan<Node?>)[tabHeroes, tabWeapons, tabResearch, tabShop])
            one?.IsOn = on && one == tab;
    }
}
