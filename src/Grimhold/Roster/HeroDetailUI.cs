namespace Grimhold;

/// <summary>
/// The page of one main hero: what they are worth, what the next level adds, and where it is bought. With its last level
/// an evolution ends; then the next one stands in the place of the level.
/// </summary>
public sealed class HeroDetailUI : Component
{
    public Label lblLevel, txtCP;
    public HeroValuesUI values;

    /// <summary>The bar of hero cards: those that the player has, of those that the next star takes.</summary>
    public ProgressBar imgProgressEvolution;
    public Button btnEvolution;
    public Node handEvolution, cards;

    /// <summary>The button of the next level, in its place that of the evolution, or the word that there is neither.</summary>
    public Node btnUpgrade, btnEvo, btnMaxUpgrade;
    public Button btnUpgradeGold;
    public PriceUI lblCoinsUpgrade, lblVipToken;
    public Label lblNumbEvocard, lblEvo;
    /// <summary>The colour of the cards while they are too few.</summary>
    public Color tooDear = Color.White;

    public ListHeroSkillUI listHeroSkillUI;
    public HeroPassiveUI passive;
    public ResearchLineUI reSearchSKillObj;

    /// <summary>The panel for heroes whom the player doesn't have: who they are, and when they join.</summary>
    public Node listBtnBuy;
    public Label lblJoins, lblHeroDes;

    /// <summary>Raised with the id of a hero whom the player doesn't have whenever the page shows him.</summary>
    public Signal<int> NewcomerShown { get; set; } = new();

    /// <summary>The burst over a hero with a new level, which goes by itself.</summary>
    public Node upgradeParticle;

    /// <summary>The screen to which this page belongs.</summary>
    public HeroUIController heroUI;

    public CharacterModel? curHero => heroUI.curHero;
    public HeroData heroData => heroUI.heroData;

    static Price VipToken => new(Currency.VipTokens, 1);
    static int Cards => ZombieSaveGameManager.instance.GetHeroCard(0);

    /// <summary>Tells whether the player has the hero. Allies have a page and prices of their own.</summary>
    bool IsOwned => curHero is { isSupport: false } hero && Profile.Owns(hero);
    static EvolutionLevel? NextEvolution(CharacterModel hero) => hero.evolutionList.ElementAtOrDefault(hero.evolutionLevel);

    // ---------------------------------------------------------------- what it shows

    /// <summary>Shows the page anew; the whole screen, if his stars or what he wears may have changed, too.</summary>
    public void ReloadData(bool wholeScreen)
    {
        if (curHero is not { } hero) return;
        if (wholeScreen)
        {
            heroUI.ReloadData();
            ListHeroesController.Instance?.ReloadLevels();
            return;
        }
        lblLevel.Text = $"{Texts.Get("Level")} {hero.level}";
        txtCP.Text = HeroUIController.Power(heroData);
        values.Show(hero, heroData, GetPetCP());
        ShowCards(hero);
        ShowPrices();
        btnUpgrade.Parent!.IsOn = IsOwned;
        cards.IsOn = IsOwned;
        listBtnBuy.IsOn = !IsOwned;
        if (!IsOwned)
        {
            NewcomerShown.Raise(hero.charID);
            lblHeroDes.Term = hero.description;
            lblJoins.Text = Texts.Format("hero_joins_at", HeroUIController.JoinsAt(hero.charID));
        }
        listHeroSkillUI.SetHeroData(hero);
        passive.SetPassiveData(hero.Passive, null);
        reSearchSKillObj.Show();
    }

    void ShowCards(CharacterModel hero)
    {
        if (NextEvolution(hero) is not { } next)
        {
            imgProgressEvolution.Show(1, 1, Texts.Get("upgrade_max"));
            btnEvolution.IsInteractable = handEvolution.IsOn = false;
            return;
        }
        bool isEnough = Cards >= next.numbCardEvolution;
        imgProgressEvolution.Show(Cards, next.numbCardEvolution, $"{Cards}/{next.numbCardEvolution}");
        btnEvolution.IsInteractable = isEnough;
        handEvolution.IsOn = isEnough && Prefs.GetInt("TutorialEvolutionHero") == 0;
        lblEvo.Term = isEnough ? "evolution" : "get_cards";
        lblNumbEvocard.Text = $"{Cards}/{next.numbCardEvolution}";
        lblNumbEvocard.Tint = isEnough ? Color.White : tooDear;
    }

    void ShowPrices()
    {
        var hero = curHero!;
        bool isTop = HeroLevel.IsTop(hero), canEvolve = NextEvolution(hero) is not null;
        btnUpgrade.IsOn = !isTop;
        btnEvo.IsOn = isTop && canEvolve;
        btnMaxUpgrade.IsOn = isTop && !canEvolve;
        lblCoinsUpgrade.Show(HeroLevel.PriceOf(hero, hero.level));
        lblVipToken.Show(VipToken);
    }

    protected override void OnCreated()
    {
        Watch(heroUI.Shown, () => ReloadData(false));
        Listen(GameItemManager.Granted, OnGranted);
    }

    /// <summary>Shows the page anew after a reward, which may have been hero cards.</summary>
    void OnGranted(Reward _reward)
    {
        if (curHero is { } hero) ShowCards(hero);
    }

    /// <summary>The combat power that the hero's pet adds.</summary>
    public double GetPetCP() => curHero is { isSupport: false } hero ? PetManager.GetInstance().WornBy(hero.charID)?.GetPetCP() ?? 0 : 0;

    // ---------------------------------------------------------------- levels

    /// <summary>Buys a level. The button clicks on while it is held, and only a tap is told why it doesn't help.</summary>
    public void UpgradeAction()
    {
        if (btnUpgradeGold.IsPushed) AutoUpgradeHero();
        else UpgradeHero();
    }

    public void UpgradeHero() => Upgrade(isSilent: false);
    public void AutoUpgradeHero() => Upgrade(isSilent: true);

    void Upgrade(bool isSilent)
    {
        if (IsOwned && curHero is { } hero && (!isSilent || HeroLevel.CanRaise(hero)) && HeroLevel.TryRaise(hero)) ShowLevelUp();
    }

    public void UpgradeByVipToken()
    {
        if (IsOwned && curHero is { } hero && HeroLevel.TryRaise(hero, VipToken)) ShowLevelUp();
    }

    void ShowLevelUp()
    {
        ReloadData(false);
        ListHeroesController.Instance?.ReloadLevels();
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
    }

    // ---------------------------------------------------------------- everything else

    /// <summary>Buys the next star if there are enough cards, and leads else to the cases that hold some.</summary>
    public void EvolutionAction()
    {
        if (!IsOwned || curHero is not { } hero || NextEvolution(hero) is not { } next) return;
        if (Cards < next.numbCardEvolution) GetCards();
        else if (GamePopupController.instance?.Open<ZombieEvolutionHeroUI>("PopupEvolution") is { } popup)
        {
            Prefs.SetInt("TutorialEvolutionHero", 1);
            Prefs.Save();
            popup.EvolutionHero(hero, this);
        }
    }

    public void GetCards() => HeroHomeTab.instance?.ShowArmory(cases: true);

    public void ExChangeHeroCardAction() => GamePopupController.instance?.ShowPopupExchangeHeroCard();

    public void ShowPopupHeroBuff()
    {
        if (curHero is { } hero) GamePopupController.instance?.Open<PopupHeroBuff>("PopupHeroBuff")?.ShowHeroBuff(hero, heroData);
    }
}
