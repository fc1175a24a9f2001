namespace Grimhold;

/// <summary>A hero gains a star for hero cards. That is done and written when the popup opens; what follows only celebrates it.</summary>
public sealed class ZombieEvolutionHeroUI : Component
{
    const float Gathers = 2, Bursts = 1, BarGrows = 0.5f, Between = 0.2f;

    public HeroOutGameUI heroFigure;
    public Label lblName;
    public HeroRankUI rank;
    public ItemStarUI itemStarUI;
    /// <summary>The bars of hit points, armour, damage, speed, critical hits and the last level.</summary>
    public List<EvolutionValueUI> rows;
    /// <summary>The effects before, at, and after the moment of the evolution.</summary>
    public Node effectEvolutionStart, effectEvolutionEnd, effectRank;
    public Node btnClose, skip;

    [NotCopied] public CharacterModel? curHero;
    HeroDetailUI? homeHeroUI;
    Routine? show;
    Tween growing;

    readonly HeroData heroData = new();

    public void EvolutionHero(CharacterModel hero, HeroDetailUI homeHeroUI)
    {
        curHero = hero;
        this.homeHeroUI = homeHeroUI;
        heroFigure.setHeroData(hero);
        lblName.Term = hero.name;
        btnClose.IsOn = false;
        skip.IsOn = true;
        effectEvolutionStart.IsOn = false;
        effectEvolutionEnd.IsOn = false;
        effectRank.IsOn = false;
        ShowRank(hero);
        var before = Values(hero);
        Evolve(hero);
        var after = Values(hero);
        for (int i = 0; i < rows.Count; i++) rows[i].Begin(before[i], after[i]);
        Stop(show);
        show = Run(Celebrate(hero));
    }

    /// <summary>Gives a hero his next star. The caller has seen to it that the player has the cards.</summary>
    internal static void Evolve(CharacterModel hero)
    {
        hero.evolutionLevel++;
        Profile.UpdateMainHero(hero);
        Deeds.Evolved(hero);
        ZombieSaveGameManager.instance.AddHeroCard(-hero.CurrentEvolution.numbCardEvolution, hero.charID);
    }

    double[] Values(CharacterModel hero)
    {
        heroData.SetHeroModel(hero);
        return
        [
            heroData.GetHeroBlood(), heroData.GetHeroArmor(), heroData.GetHeroDamage(), heroData.GetHeroAtkRate(), heroData.GetHeroCrit(),
            hero.CurrentEvolution.maxLevel
        ];
    }

    void ShowRank(CharacterModel hero)
    {
        rank.Show(hero);
        itemStarUI.SetStar(hero.evolutionLevel);
    }

    IEnumerator<Wait> Celebrate(CharacterModel hero)
    {
        effectEvolutionStart.IsOn = true;
        SoundManager.GetInstance().PlaySound(SoundManager.EvolutionSound, 1);
        yield return Wait.RealSeconds(Gathers);
        effectEvolutionEnd.IsOn = true;
        yield return Wait.RealSeconds(Bursts);
        ShowNew(hero);
        foreach (var row in rows)
        {
            yield return Wait.RealSeconds(Between);
            if (!row.Grows) continue;
            SoundManager.GetInstance().PlaysoundStarExplore();
            growing = row.Node.Count(0, 1, BarGrows, row.Fill).Real();
            yield return Wait.RealSeconds(BarGrows);
        }
        ShowEnd();
    }

    void ShowNew(CharacterModel hero)
    {
        effectEvolutionStart.IsOn = false;
        effectRank.IsOn = true;
        ShowRank(hero);
    }

    /// <summary>Answers a press anywhere, which shows all at once.</summary>
    public void ShowRest()
    {
        Stop(show);
        growing.Stop();
        if (curHero is { } hero) ShowNew(hero);
        foreach (var row in rows) row.Fill(1);
        ShowEnd();
    }

    void ShowEnd()
    {
        btnClose.IsOn = true;
        skip.IsOn = false;
    }

    /// <summary>Lets the screen behind show the new star, however the popup was closed.</summary>
    protected override void OnDisabled() => homeHeroUI.OrNull()?.ReloadData(true);
}
