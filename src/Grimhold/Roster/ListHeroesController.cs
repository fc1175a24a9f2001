namespace Grimhold;

/// <summary>The bar of main heroes: those the player has first, then those to come. The chosen one fills the screen below.</summary>
public sealed class ListHeroesController : Component
{
    /// <summary>The cells of the heroes. The bar grows by copies of the first.</summary>
    public List<HeroUICell> heroSmallIcons;
    public ScrollList list;
    public HeroUIController heroUISelect;

    /// <summary>The bar; none outside of the Heroes tab.</summary>
    public static ListHeroesController? Instance => SingletonClass<ListHeroesController>.Announced;

    protected override void OnCreated() => SingletonClass<ListHeroesController>.Announced = this;

    /// <summary>Shows the bar anew: heroes may have joined since the last visit.</summary>
    protected override void OnEnabled() => Reload();

    public void Reload()
    {
        var owned = Profile.listMainCharacter.listCharacters;
        var others = Game.GetListMainCharacter().listCharacters
            .Where(hero => !hero.isOldMaster && !owned.Exists(one => one.charID == hero.charID));
        var heroes = owned.OrderBy(hero => hero.charID).Concat(others.OrderBy(hero => hero.charID)).ToList();
        while (heroSmallIcons.Count < heroes.Count) heroSmallIcons.Add(heroSmallIcons[0].Copy(heroSmallIcons[0].Node.Parent));
        for (int i = 0; i < heroSmallIcons.Count; i++)
        {
            heroSmallIcons[i].Node.IsOn = i < heroes.Count;
            if (i >= heroes.Count) continue;
            heroSmallIcons[i].SetHeroData(heroes[i]);
            heroSmallIcons[i].SetLocked(i >= owned.Count);
        }
        int last = heroUISelect.curHero?.charID ?? (Game.trialTestHero > 0 ? Game.trialTestHero : Player.mainHero);
        Select(heroSmallIcons.Find(cell => cell.curHero?.charID == last) ?? heroSmallIcons[0]);
    }

    /// <summary>Chooses a hero, as a press on his cell would.</summary>
    public void Show(CharacterModel hero)
    {
        if (heroSmallIcons.Find(cell => cell.curHero?.charID == hero.charID) is { } his) OnSelectHero(his);
    }

    public void OnSelectHero(HeroUICell cell)
    {
        if (cell.curHero != heroUISelect.curHero) Select(cell);
    }

    void Select(HeroUICell chosen)
    {
        if (chosen.curHero is not { } hero) return;
        Game.trialTestHero = hero.charID;
        foreach (var cell in heroSmallIcons) cell.selectObj.IsOn = cell == chosen;
        list.Show(chosen.Node, chosen.Node.Box!.Size.X);
        heroUISelect.SetHeroData(hero);
    }

    /// <summary>Shows the levels anew, after a level, a star or another weapon.</summary>
    public void ReloadLevels()
    {
        foreach (var cell in heroSmallIcons)
            if (cell.curHero is { } hero) cell.SetHeroData(hero);
    }
}
