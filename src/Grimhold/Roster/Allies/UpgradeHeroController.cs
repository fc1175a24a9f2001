namespace Grimhold;

/// <summary>The page of an ally: values and skill, the next level, and as many levels as the coins allow.</summary>
public sealed class UpgradeHeroController : Component
{
    /// <summary>The screen to which this page belongs.</summary>
    public HeroUIController heroUI;

    public Label lblLevel, txtCP, lblSkill, lblSkillDes, lblUpgradeMax;
    public HeroValuesUI values;
    public ListHeroSkillUI listHeroSkillUI;
    /// <summary>The button of the next level. Its gems only have to be held.</summary>
    public TwoPricesUI btnUpgrade;
    public Node btnUpgradeMax;
    public PriceUI lblUpgradeMaxPrice;
    public Button btnEvolution;

    /// <summary>The burst over an ally with a new level, which goes by itself.</summary>
    public Node upgradeParticle;

    CharacterModel? curHero => heroUI.curHero;

    protected override void OnCreated()
    {
        Watch(heroUI.Shown, Show);
        Watch(Wallet.Changed, CaculatorUpgradeLevel);
    }

    void Show()
    {
        if (curHero is not { } ally) return;
        lblLevel.Text = $"{Texts.Get("Level")} {ally.level}";
        txtCP.Text = HeroUIController.Power(heroUI.heroData);
        values.Show(ally, heroUI.heroData);
        listHeroSkillUI.SetHeroData(ally);
        lblSkillDes.Text = SkillText.Describe(ally.skillList[0], ally);
        lblSkill.Term = ally.skillList[0].name;
        btnEvolution.IsInteractable = !AllyEvolution.IsComplete(ally);
        bool isTop = HeroLevel.IsTop(ally);
        btnUpgrade.button.IsInteractable = !isTop;
        btnUpgrade.lblText.Term = isTop ? "max_level" : "level_up";
        btnUpgrade.Show(isTop ? null : AllyLevel.CoinsOf(ally, ally.level), isTop ? null : HeroLevel.GemsToHold(ally));
        CaculatorUpgradeLevel();
    }

    void CaculatorUpgradeLevel()
    {
        if (curHero is not { } ally) return;
        var (levels, price) = AllyLevel.Most(ally);
        btnUpgradeMax.IsOn = levels > 1;
        lblUpgradeMax.Text = $"+{levels}";
        lblUpgradeMaxPrice.Show(price);
    }

    public void UpgradeHero() => Buy(AllyLevel.TryRaise);
    public void UpgradeMaxLevel() => Buy(AllyLevel.TryRaiseMost);

    void Buy(Func<CharacterModel, bool> levels)
    {
        if (curHero is not { } ally || !levels(ally)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
    }

    public void EvolutionAction()
    {
        if (curHero is { } ally) GamePopupController.instance?.ShowPopupAlliesEvolution(ally);
    }
}
