namespace Grimhold;

/// <summary>The pages of the drawer, one for each of its tabs.</summary>
public sealed class InGameTabbarControl : Component
{
    /// <summary>Rows that a page leaves free at most: over the dock, where what lies on the towers wants to be reached; beside the street; and the shop's.</summary>
    const int MostFree = 2, MostFreeBeside = 3, FreeInShop = 2;

    public Node tabHeroes, tabWeapons;
    [Optional] public Node? tabResearch, tabShop;
    /// <summary>All of it. It is only as high as the rows of its page.</summary>
    public Node sheet;
    public Outward outward;
    public float rowHeight = 172;

    /// <summary>On the tab of cannons and perks, open and closed. On the endless road it holds perks alone: the cannons stay at home.</summary>
    public List<Label> lblResearch;

    protected override void OnEnabled()
    {
        foreach (var label in lblResearch) label.Term = Scene.All<CastleMachines>().Count > 0 ? "tab_cannons" : "perks";
    }

    /// <summary>Heroes take their places a moment after the drawer may have opened.</summary>
    protected override void OnFrame() => sheet.Y = -rowHeight * Math.Min(Free, outward.IsOut ? MostFreeBeside : MostFree);

    /// <summary>The list of cannons and perks needs all the room.</summary>
    int Free
    {
        get
        {
            if (tabResearch is { IsOn: true }) return 0;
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
