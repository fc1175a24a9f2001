namespace Grimhold;

/// <summary>The allies' side of the Heroes tab: the bar of all of them, and the chosen one on the screen below.</summary>
public sealed class AlliesDetailControl : Component
{
    public CellList listAllies;
    public HeroUIController heroDetailUI;

    protected override void OnCreated()
    {
        HeroHomeTab.instance?.alliesController = heroDetailUI;
        Watch(AllyRoster.Changed, Show);
    }

    /// <summary>Shows the chosen ally, or another one if he has left as a helper.</summary>
    void Show()
    {
        var allies = AllyRoster.ByRarity.ToList();
        if (heroDetailUI.curHero is { } chosen && allies.Contains(chosen)) heroDetailUI.ReloadData();
        else if (allies is [var first, ..]) Choose(first);
        listAllies.Show(allies, (HeroCellTabCastleUI cell, CharacterModel ally) => cell.SetHeroData(ally, ally == heroDetailUI.curHero));
    }

    public void OnSelectAllies(HeroCellTabCastleUI cell)
    {
        if (cell.curHero != heroDetailUI.curHero) Choose(cell.curHero!);
        listAllies.Refresh();
    }

    public void Show(CharacterModel ally)
    {
        Choose(ally);
        Show();
    }

    void Choose(CharacterModel ally)
    {
        AllyRoster.MarkSeen(ally);
        heroDetailUI.SetHeroData(ally);
    }
}
