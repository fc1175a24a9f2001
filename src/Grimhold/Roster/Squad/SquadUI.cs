namespace Grimhold;

/// <summary>The squad that stands on the wall in the next battle. What is changed here is saved at once.</summary>
public sealed class SquadUI : Component
{
    const int EndlessHeroes = 3;
    const float Grows = 0.25f, ClosedHeight = 1070, OpenHeight = 1482, ListHeight = 870, RowHeight = 294;
    const int InARow = 4;

    /// <summary>The heroes to choose from, with their buttons, and what stands in their place otherwise.</summary>
    public Node listHero, stage;
    public List<HeroSquadUI> listHeroUI;
    public List<HeroUICell> listMainHero;
    public Node btnClose;

    static CastleDBModel LineUp => CastleManager.GetInstance().curCastleDBModel;

    protected override void OnEnabled()
    {
        var squad = LineUp.Squad();
        for (int i = 0; i < listHeroUI.Count; i++) listHeroUI[i].SetHeroData(Profile.GetMainHeroWithId(squad[i]));
        Show(list: false, 0);
    }

    void Show(bool list, float seconds)
    {
        listHero.IsOn = list;
        stage.IsOn = !list;
        btnClose.IsOn = !list;
        foreach (var place in listHeroUI) place.SetEdit(list);
        float spare = Profile.listMainCharacter.listCharacters.Count <= InARow ? RowHeight : 0; // else the list has two rows, and scrolls
        listHero.Box!.Size = new(listHero.Box.Size.X, ListHeight - spare);
        var size = new Vector2(Node.Box!.Size.X, list ? OpenHeight - spare : ClosedHeight);
        if (seconds > 0) Node.Box.SizeTo(size, seconds);
        else Node.Box.Size = size;
    }

    // ---------------------------------------------------------------- the list

    public void ShowListHero()
    {
        if (listHero.IsOn) return;
        ReloadListHero();
        Show(list: true, Grows);
    }

    void ReloadListHero()
    {
        var heroes = Profile.listMainCharacter.listCharacters.OrderBy(hero => hero.charID).ToList();
        while (listMainHero.Count < heroes.Count) listMainHero.Add(listMainHero[0].Copy(listMainHero[0].Node.Parent));
        for (int i = 0; i < listMainHero.Count; i++)
        {
            listMainHero[i].Node.IsOn = i < heroes.Count;
            if (i < heroes.Count) listMainHero[i].SetHeroData(heroes[i]);
        }
        MarkSquad();
    }

    void MarkSquad()
    {
        var squad = LineUp.Squad();
        foreach (var cell in listMainHero) cell.selectObj.IsOn = cell.curHero is { } hero && squad.Contains(hero.charID);
    }

    public void FinishAction()
    {
        if (CheckHeroSlot()) Show(list: false, Grows);
    }

    // ---------------------------------------------------------------- changes

    /// <summary>Puts a hero into the first free place.</summary>
    public void SelectHero(HeroUICell cell)
    {
        if (cell.curHero is not { } hero || LineUp.Squad().Contains(hero.charID)
            || listHeroUI.Find(place => !place.isSelect) is not { } free) return;
        if (free.IsLock) free.ShowAlertLock();
        else
        {
            free.SetHeroData(hero);
            free.SetEdit(true);
            Write(free, hero.charID);
        }
    }

    /// <summary>Answers a press on a place, which opens the list. While it is open, the hero there leaves the squad.</summary>
    public void SelectSlot(int slot)
    {
        var place = listHeroUI[slot];
        if (place.IsLock) place.ShowAlertLock();
        else if (!listHero.IsOn) ShowListHero();
        else if (place.isSelect)
        {
            place.SetHeroData(null);
            Write(place, 0);
        }
    }

    void Write(HeroSquadUI place, int hero)
    {
        var row = LineUp;
        switch (listHeroUI.IndexOf(place))
        {
            case 0: row.mainHero1 = hero; break;
            case 1: row.mainHero2 = hero; break;
            case 2: row.mainHero3 = hero; break;
            default: row.mainHero4 = hero; break;
        }
        CastleManager.GetInstance().UpdateCastle(row);
        MarkSquad();
    }

    /// <summary>
    /// Tells whether there are enough heroes for the battle. If not, the player is told how many it takes; if he has so many, the list
    /// opens for him to choose.
    /// </summary>
    public bool CheckHeroSlot()
    {
        bool isEndless = Game.gamePlayType == GamePlayType.EndLess;
        int needed = isEndless ? EndlessHeroes : 1;
        if (listHeroUI.Count(place => place.isSelect) >= needed) return true;
        if (Profile.listMainCharacter.listCharacters.Count >= needed) ShowListHero();
        Main.ShowAlert("", Texts.Format("alert_hero_play", isEndless ? EndlessHeroes : Texts.Get("one")));
        return false;
    }
}
