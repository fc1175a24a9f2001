namespace Grimhold;

/// <summary>The pages of the drawer, one for each of its tabs.</summary>
public sealed class InGameTabbarControl : Component
{
    const int MostFree = 2;

    public Node tabHeroes, tabWeapons;
    [Optional] public Node? tabResearch, tabShop;
    /// <summary>All of it. It stands lower when few heroes leave rows free: the fight wants to be seen. What lies on the towers does not.</summary>
    public Node sheet;
    public float rowHeight = 172;

    /// <summary>On the tab of cannons and perks, open and closed. On the endless road it holds perks alone: the cannons stay at home.</summary>
    public List<Label> lblResearch;

    protected override void OnEnabled()
    {
        PlaceSheet();
        foreach (var label in lblResearch) label.Term = Scene.All<CastleMachines>().Count > 0 ? "tab_cannons" : "perks";
    }

    /// <summary>The list of cannons and perks needs all the room.</summary>
    void PlaceSheet()
    {
        if (Hud is { listHeroInGame: var rows }) sheet.Y = tabResearch is { IsOn: true } ? 0 : -rowHeight * Math.Min(MostFree, rows.Count(row => !row.Node.IsOn));
    }

    public void OnSelectTabHeroes(bool on) => Show(tabHeroes, on);
    public void OnSelectTabWeapon(bool on) => Show(tabWeapons, on);
    public void OnSelectTabResearch(bool on) => Show(tabResearch, on);
    public void OnSelectTabShop(bool on) => Show(tabShop, on);

    void Show(Node? tab, bool on)
    {
        foreach (var one in (ReadOnlySpan<Node?>)[tabHeroes, tabWeapons, tabResearch, tabShop])
            one?.IsOn = on && one == tab;
        PlaceSheet();
    }
}
