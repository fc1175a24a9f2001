namespace Grimhold;

/// <summary>The popup in which a skill gains levels.</summary>
public sealed class SkillDetailUI : Component
{
    public Label lblName, lblDes, lblLevel;
    public Image imgSkill;
    /// <summary>The lines of the skill's values. The list grows by copies of the first.</summary>
    public List<SkillValueUI> values;

    /// <summary>The next level with its price, and the word that there is none: one of the two is shown.</summary>
    public Node buy, btnMax;
    public Button btnUpgrade;
    public PriceUI goldUpgrade, gemUpgrade;

    [NotCopied] public SkillModel? curSkill;
    [NotCopied] public CharacterModel? curHero;
    [NotCopied] public ListHeroSkillUI? skillUI;

    /// <summary>Tells whether a skill can gain levels: the player has the hero, and the hero has learnt it.</summary>
    public static bool CanBeRaised(SkillModel skill, CharacterModel hero) =>
        Profile.Owns(hero) && hero.evolutionLevel >= skill.characterEvolution && hero.level >= skill.characterLevel;

    /// <summary>Shows a skill. The list from which it was opened shows its new levels, too.</summary>
    public void SetSkillDetail(SkillModel skill, CharacterModel hero, ListHeroSkillUI? skillUI)
    {
        curSkill = skill;
        curHero = hero;
        this.skillUI = skillUI;
        imgSkill.Sprite = HeroSkillUI.Icon(skill, hero);
        lblName.Term = skill.name;
        Show();
    }

    void Show()
    {
        var (skill, hero) = (curSkill!, curHero!);
        bool isTop = skill.level >= skill.maxLevel;
        lblDes.Text = SkillText.Describe(skill, hero);
        lblLevel.Text = $"{Texts.Get("Level")} {skill.level}/{skill.maxLevel}";
        var now = SkillText.Values(skill).ToList();
        var next = isTop ? [] : SkillText.Values(skill.At(skill.level + 1)).ToDictionary(value => value.Term, value => value.Value);
        while (values.Count < now.Count) values.Add(values[0].Copy(values[0].Node.Parent));
        for (int i = 0; i < values.Count; i++)
        {
            values[i].Node.IsOn = i < now.Count;
            if (i < now.Count) values[i].Show(now[i].Term, now[i].Value, next.GetValueOrDefault(now[i].Term));
        }
        (buy.IsOn, btnMax.IsOn) = (!isTop, isTop);
        var (coins, gems) = PriceOf(skill);
        goldUpgrade.Show(coins);
        gemUpgrade.Show(gems);
        goldUpgrade.Node.IsOn = coins.Amount > 0;
        gemUpgrade.Node.IsOn = gems.Amount > 0;
    }

    internal static (Price Coins, Price Gems) PriceOf(SkillModel skill) =>
        (Price.Coins(skill.goldUpgrade * skill.level), Price.Gems(skill.gemUpgrade * skill.level));

    public void UpgradeSkill()
    {
        if (curSkill is not { } skill || curHero is not { } hero || skill.level >= skill.maxLevel || !CanBeRaised(skill, hero)
            || !TryRaise(skill, hero)) return;
        Show();
        skillUI.OrNull()?.SetHeroData(hero);
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
    }

    /// <summary>Buys a level of a skill. Allies only want to see the gems, and leave them to the player.</summary>
    internal static bool TryRaise(SkillModel skill, CharacterModel hero)
    {
        var (coins, gems) = PriceOf(skill);
        if (!Wallet.Require(coins) || !Wallet.Require(gems)) return false;
        if (!Wallet.TryPay(hero.isSupport ? [coins] : [coins, gems], CurrencySpendSource.UpgradeHero)) return false;
        skill.level++;
        Write(skill, hero);
        return true;
    }

    static void Write(SkillModel skill, CharacterModel hero)
    {
        if (hero.isSupport)
        {
            var ally = Profile.listAllyHeroesDB[hero.index];
            ally.skillLevel = $"{skill.level}";
            Save.SaveAllyHeroes(ally);
        }
        else
        {
            var row = Profile.listMainHeroesDB[hero.charID];
            row.SaveListSkill();
            Save.SaveMainHeroes(row);
        }
        Deeds.SkillUpgraded();
    }
}
