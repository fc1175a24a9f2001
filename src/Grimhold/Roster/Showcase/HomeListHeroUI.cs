/*
 * Pages through a list of heroes, drawing them all on the single heroUI1. ShowOnlyTeam rebuilds
 * the list whenever the component is enabled or the filter is set, and Show then draws the page,
 * its arrows and its dots.
 */
namespace Grimhold;

/// <summary>The showcase: the squad, or all heroes from the weakest on, one to a page.</summary>
public sealed class HomeListHeroUI : Component
{
    public HomeHeroUI heroUI1;
    public Node btnObj;
    public Button btnPrev, btnNext;
    public List<Node> pageDots;
    public bool showOnlyTeam = true;

    [NotCopied] public List<CharacterModel> listCharacters = [];
    int curPage;

    protected override void OnEnabled() => ShowOnlyTeam(showOnlyTeam);

    public void ShowOnlyTeam(bool on)
    {
        showOnlyTeam = on;
        var all = Profile.listMainCharacter.listCharacters;
        listCharacters = [.. on ? CastleManager.GetInstance().Squad : all.OrderBy(hero => hero.GetCombatPower())];
        // The page number survives a change of list if it still fits: page index 4 of six heroes
        // falls back to 0 for a squad of three.
        Show(curPage < listCharacters.Count ? curPage : 0);
    }

    public void NextAction() => Show(Math.Min(curPage + 1, listCharacters.Count - 1));
    public void PrevAction() => Show(Math.Max(curPage - 1, 0));

    void Show(int page)
    {
        curPage = page;
        int count = listCharacters.Count;
        heroUI1.Node.IsOn = count > 0;
        btnObj.IsOn = count > 1;
        btnPrev.IsInteractable = page > 0;
        btnNext.IsInteractable = page < count - 1;
        for (int i = 0; i < pageDots.Count; i++)
        {
            pageDots[i].IsOn = i < count;
            // Each dot needs a child named "lit", even a dot that is hidden.
            pageDots[i].Find("lit")!.IsOn = i == page;
        }
        if (count > 0) heroUI1.SetHeroData(listCharacters[page]);
    }
}
