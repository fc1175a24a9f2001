namespace Grimhold;

/// <summary>
/// The page of one hero or ally: what they are worth, what the next level adds, and where it is bought. With its last level
/// an evolution ends; then the next one stands in the place of the level.
/// </summary>
public sealed class HeroDetailUI : Component
{
    public Label lblLevel;
    public StatLableCounterUI lblDamageNew, lblBloodNew, lblDPS;
    public Label lblArmor, lblFireRate, lblCrit;
    public Label lblDamageUpgrade, lblBloodUpgrade, lblArmorUpgrade, lblFireRateUpgrade, lblCritUpgrade;

    /// <summary>Hero cards: held and needed for the next star.</summary>
    public ProgressBar imgProgressEvolution;
    public Button btnEvolution;
    public Node handEvolution, cards;

    /// <summary>The level, or in its place the evolution, or neither.</summary>
    public Node btnUpgrade, btnEvo, btnMaxUpgrade;
    public Button btnUpgradeGold;
    public PriceUI lblCoinsUpgrade, lblVipToken;
    public Label lblNumbEvocard, lblEvo;
    /// <summary>Of the cards, while they are too few.</summary>
    public Color tooDear = Color.White;

    public ListHeroSkillUI listHeroSkillUI;
    public HeroPassiveUI passive;

    /// <summary>For heroes whom the player doesn't have: who they are, and when they join.</summary>
    public Node listBtnBuy;
    public Label lblJoins, lblHeroDes;

    /// <summary>Bursts over the hero with a new level, and goes by itself.</summary>
    public Node upgradeParticle;

    /// <summary>The screen that this page belongs to.</summary>
    [Optional] public HeroUIController? heroUI;

    [NotCopied] public CharacterModel? curHero;
    public readonly HeroData heroData = new();

    static Price VipToken => new(Currency.VipTokens, 1);
    static int Cards => ZombieSaveGameManager.instance.GetHeroCard(0);

    bool IsOwned => curHero is { } hero && Profile.Owns(hero);
    static EvolutionLevel? NextEvolution(CharacterModel hero) => hero.evolutionList.ElementAtOrDefault(hero.evolutionLevel);

    // ---------------------------------------------------------------- what it shows

    public void SetHeroData(CharacterModel hero)
    {
        if (hero != curHero) foreach (var counter in new[] { lblDamageNew, lblBloodNew, lblDPS }) counter.currentValue = 0; // nobody grows into another hero
        curHero = hero;
        ReloadData(false);
    }

    /// <summary>wholeScreen: what the hero wears may have changed, too.</summary>
    public void ReloadData(bool wholeScreen)
    {
        if (curHero is not { } hero) return;
        if (wholeScreen && heroUI.OrNull() is { } screen)
        {
            screen.ReloadData();
            return;
        }
        heroData.SetHeroModel(hero);
        lblLevel.Text = $"{Texts.Get("Level")} {hero.level}";
        ShowStats(hero);
        ShowCards(hero);
        ShowPrices();
        (btnUpgrade.Parent!.IsOn, cards.IsOn, listBtnBuy.IsOn) = (IsOwned, IsOwned, !IsOwned);
        if (!IsOwned)
        {
            lblHeroDes.Term = hero.description;
            lblJoins.Text = Texts.Format("hero_joins_at", HeroUIController.JoinsAt(hero.charID));
        }
        listHeroSkillUI.SetHeroData(hero);
        passive.SetPassiveData(hero.Passive, null);
    }

    void ShowStats(CharacterModel hero)
    {
        lblDamageNew.SetStatData(Math.Floor(heroData.GetHeroDamage()));
        lblBloodNew.SetStatData(Math.Floor(heroData.GetHeroBlood()));
        lblDPS.SetStatData(heroData.GetHeroDPS() + GetPetCP());
        lblArmor.Text = OstrelHelper.FormatGameMoney(Math.Round(heroData.GetHeroArmor(), 1));
        lblFireRate.Text = heroData.GetHeroAtkRate().ToString("0.##", System.Globalization.CultureInfo.InvariantCulture);
        lblCrit.Text = $"{OstrelHelper.FormatGameMoney(heroData.GetHeroCritRate())}%";
        var gain = hero.CurrentEvolution.levelUpModel;
        bool grows = IsOwned && !HeroLevel.IsTop(hero);
        Show(lblDamageUpgrade, gain.damage);
        Show(lblBloodUpgrade, gain.blood);
        Show(lblArmorUpgrade, gain.armor);
        Show(lblFireRateUpgrade, gain.atkRate);
        Show(lblCritUpgrade, gain.crit);

        void Show(Label label, float more) => label.Text = grows && more > 0 ? $"+{OstrelHelper.FormatGameMoney(more < 100 ? more : Math.Floor(more))}" : "";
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
        (btnUpgrade.IsOn, btnEvo.IsOn, btnMaxUpgrade.IsOn) = (!isTop, isTop && canEvolve, isTop && !canEvolve);
        lblCoinsUpgrade.Show(HeroLevel.PriceOf(hero, hero.level));
        lblVipToken.Show(VipToken);
    }

    protected override void OnCreated() => Listen(GameItemManager.Granted, OnGranted);
    protected override void OnEnabled() => ReloadData(false);

    /// <summary>Hero cards, perhaps.</summary>
    void OnGranted(Reward reward)
    {
        if (curHero is { } hero) ShowCards(hero);
    }

    /// <summary>What the hero's pet adds.</summary>
    public double GetPetCP() => curHero is { isSupport: false } hero ? PetManager.GetInstance().WornBy(hero.charID)?.GetPetCP() ?? 0 : 0;

    // ---------------------------------------------------------------- levels

    /// <summary>The button clicks on while it is held. Only a tap is told why it doesn't help.</summary>
    public void UpgradeAction()
    {
        if (btnUpgradeGold.IsPushed) AutoUpgradeHero();
        else UpgradeHero();
    }

    public void UpgradeHero() => Upgrade(isSilent: false);
    public void AutoUpgradeHero() => Upgrade(isSilent: true);

    void Upgrade(bool isSilent)
    {
        if (!IsOwned || curHero is not { } hero) return;
        var (coins, gems) = (HeroLevel.PriceOf(hero, hero.level), HeroLevel.GemsToHold(hero));
        if (isSilent && (HeroLevel.IsTop(hero) || !Wallet.CanPay(coins, gems))) return;
        if (HeroLevel.IsTop(hero)) MainController.GetInstance().ShowAlert("", Texts.Get("alert_hero_max_level"));
        else if (Wallet.Require(gems) && Wallet.TryPay(coins, CurrencySpendSource.UpgradeHero)) LevelUp(hero);
    }

    public void UpgradeByVipToken()
    {
        if (!IsOwned || curHero is not { } hero) return;
        if (HeroLevel.IsTop(hero)) MainController.GetInstance().ShowAlert("", Texts.Get("alert_hero_max_level"));
        else if (Wallet.TryPay(VipToken, CurrencySpendSource.UpgradeHero)) LevelUp(hero);
    }

    void LevelUp(CharacterModel hero)
    {
        hero.level++;
        HeroLevel.Write(hero, 1);
        ReloadData(false);
        heroUI.OrNull()?.ShowPower();
        ListHeroesController.Instance?.ReloadLevels();
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
    }

    // ---------------------------------------------------------------- everything else

    /// <summary>Enough cards: the next star. Else to the cases that hold some.</summary>
    public void EvolutionAction()
    {
        if (curHero is not { } hero || NextEvolution(hero) is not { } next) return;
        if (Cards < next.numbCardEvolution) GetCards();
        else if (GamePopupController.instance?.Open<ZombieEvolutionHeroUI>("PopupEvolution") is { } popup)
        {
            Prefs.SetInt("TutorialEvolutionHero", 1);
            Prefs.Save();
            popup.EvolutionHero(hero, this);
        }
    }

    public void GetCards() => HeroHomeTab.instance?.ShowArmory(cases: true);

    public void ShowPopupHeroBuff()
    {
        if (curHero is { } hero) GamePopupController.instance?.Open<PopupHeroBuff>("PopupHeroBuff")?.ShowHeroBuff(hero, heroData);
    }
}
