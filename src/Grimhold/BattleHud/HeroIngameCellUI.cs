namespace Grimhold;

/// <summary>
/// The row of a hero in battle: what he is worth, and his next levels for coins, on the endless road for tokens. This file buys levels,
/// HeroIngameCellUI.Auto.cs lets them be bought.
/// </summary>
public sealed partial class HeroIngameCellUI : Component
{
    const float Growth = 1.07f;

    public Image imgHero, imgRarity;
    public Label lblName, lblLevel, lblHP, lblCP;
    public PriceUI lblCoinsUpgrade;
    public ItemStarUI starUI;
    public Button btnUpgrade;
    /// <summary>The sign that the next level costs ten times as much, on the endless road.</summary>
    public Node tenfold;
    /// <summary>The light behind the hero on the wall when he has gained a level.</summary>
    public Node levelGained;
    /// <summary>The hero's place on the wall, 0 to 3.</summary>
    public int heroIndex;

    [NotCopied] public MainHeroIngame? mainHeroIngame;
    [NotCopied] public CharacterModel? curHero;
    [NotCopied] public MainHeroesDBModel? heroDBModel;
    [NotCopied] public GamePlayType gamePlayType;
    [NotCopied] public int numbLevelUpgrade;
    [NotCopied] public double totalGoldUpgrade;
    /// <summary>The percent of damage that the hero has gained in this battle.</summary>
    [NotCopied] public float bonusDamage;

    readonly HeroData heroData = new();

    /// <summary>Raised when something on the row has changed: the dock shows the same.</summary>
    public Signal Changed { get; set; } = new();

    /// <summary>Raised with the hero's place when the player wants him to level by himself and has not bought it.</summary>
    public Signal<int> AutoUpgradeRefused { get; set; } = new();

    bool IsEndless => gamePlayType == GamePlayType.EndLess;
    Price NextPrice => new(IsEndless ? Currency.Tokens : Currency.Coins, totalGoldUpgrade);

    // ---------------------------------------------------------------- what it shows

    public void SetHero(CharacterModel hero)
    {
        curHero = hero;
        gamePlayType = Game.gamePlayType;
        numbLevelUpgrade = UpgradeHeroNumbControl.Levels;
        heroDBModel = IsEndless || Profile.GetMainHeroWithId(hero.charID) == hero
            ? Profile.listMainHeroesDB.GetValueOrDefault(hero.charID) : null;
        mainHeroIngame = Castle?.heroSlots.ElementAtOrDefault(heroIndex);
        imgHero.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(hero.charID);
        Listen(Wallet.Changed, CheckUpgrade); // also while the drawer is shut: the dock shows the same
        if (Castle is { } castle) Listen(castle.HeroesGrown, ShowStrength); // by a better weapon, too
        ReloadHeroData();
        CheckAutoUpdate(true);
    }

    public void ReloadHeroData()
    {
        if (curHero is not { } hero) return;
        lblName.Term = hero.name;
        lblLevel.Say(() => Texts.Format("lv", hero.level));
        starUI.SetStar(hero.evolutionLevel);
        imgRarity.Sprite = GameAssetDataManager.instance.itemRankSpriteAssetData.GetSprite($"rank_{(int)hero.CurrentEvolution.itemRank}");
        totalGoldUpgrade = PriceOf(Steps);
        tenfold.IsOn = IsEndless && !HasEvenPrices && IsBeforeFullTen;
        heroData.SetHeroModel(hero);
        ShowStrength();
        if (!IsEndless && heroDBModel is { } row) row.heroDPS = Math.Floor(GetDPS());
        CheckUpgrade();
    }

    /// <summary>Shows the hero's power anew: some grow with what they fell.</summary>
    public void ReloadHeroCP(float bonusDamage)
    {
        this.bonusDamage = bonusDamage;
        ShowStrength();
    }

    void ShowStrength()
    {
        lblCP.Say(() => Texts.Format("dps_value", OstrelHelper.FormatGameMoney(Math.Floor(GetDPS()))));
        lblHP.Text = OstrelHelper.FormatGameMoney(Math.Floor(heroData.GetHeroBlood()));
    }

    double GetDPS()
    {
        double damage = heroData.GetHeroDamage();
        return (damage + damage * Math.Max(bonusDamage, 0) / 100) * heroData.GetHeroAtkRate();
    }

    /// <summary>Tells whether the hero is the player's. Masters who only fight along have no next level to buy.</summary>
    bool IsOwned => curHero is { isSupport: true } || heroDBModel is not null;

    void CheckUpgrade()
    {
        if (curHero is null) return;
        btnUpgrade.IsInteractable = IsOwned && !IsAtTop && Wallet.CanPay(NextPrice);
        if (!IsOwned) lblCoinsUpgrade.ShowInstead();
        else if (IsAtTop) lblCoinsUpgrade.ShowInstead("max_level");
        else lblCoinsUpgrade.Show(NextPrice);
        Changed.Raise();
    }

    // ---------------------------------------------------------------- the price

    /// <summary>Tells whether the hero has his last level. Only the endless road lets heroes grow beyond their evolution.</summary>
    public bool IsAtTop => !IsEndless && curHero is { } hero && HeroLevel.IsTop(hero);

    /// <summary>Tells whether the player could pay so many levels, however many a press buys.</summary>
    public bool CanRise(int levels) =>
        !IsEndless && IsOwned && !IsAtTop && Wallet.CanPay(Price.Coins(PriceOf(levels)), HeroLevel.GemsToHold(curHero!));

    /// <summary>Levels that the next press buys.</summary>
    int Steps => IsEndless || curHero is not { } hero ? numbLevelUpgrade
        : Math.Clamp(hero.CurrentEvolution.maxLevel - hero.level, 1, numbLevelUpgrade);

    /// <summary>The price of the hero's next levels, on the endless road in tokens.</summary>
    public double PriceOf(int levels)
    {
        double sum = 0;
        for (int i = 0; i < levels; i++)
            sum += IsEndless ? EndlessPrice(curHero!.level + i) : HeroLevel.PriceOf(curHero!, curHero!.level + i).Amount;
        return IsEndless ? Math.Floor(ReSearchSkillManager.GetInstance().GetCoinsLevelUpHero(sum)) : sum;
    }

    /// <summary>
    /// The price of a level on the endless road. It doubles with every tenth level, and who stands before a full ten pays ten times as
    /// much. Where the waves are those of stages it grows evenly.
    /// </summary>
    double EndlessPrice(int level)
    {
        double first = curHero!.CurrentEvolution.goldLvUp;
        if (HasEvenPrices)
            return Math.Pow(GameAssetDataManager.instance.endlessAssetData.endlessDataModel.powerUpgrade, level - 1) * first;
        return Math.Floor(Math.Pow(Growth, level - 1) * first) * Math.Pow(2, (level + 1) / 10) * (IsBeforeFullTen ? 10 : 1);
    }

    static bool HasEvenPrices => BattleWaves.Running is { HasEvenPrices: true };
    bool IsBeforeFullTen => curHero!.level % 10 == 9;

    public void SetLevelUpgrade(int levels)
    {
        numbLevelUpgrade = Math.Max(1, levels);
        ReloadHeroData();
    }

    // ---------------------------------------------------------------- buying

    /// <summary>Buys levels. The button clicks on while it is held, and only a tap is told why it doesn't help.</summary>
    public void UpgradeHero() => Upgrade(isSilent: btnUpgrade.IsPushed);

    void Upgrade(bool isSilent)
    {
        if (curHero is not { } hero || !IsOwned) return;
        if (IsAtTop)
        {
            Refuse("alert_hero_max_level");
            return;
        }
        int levels = Steps;
        totalGoldUpgrade = PriceOf(levels);
        if (!Wallet.CanPay(HeroLevel.GemsToHold(hero)))
        {
            Refuse("alert_no_cash_unlock");
            return;
        }
        if (!Wallet.CanPay(NextPrice))
        {
            // No popup: the battle goes on.
            if (!isSilent) Main.ShowAlertAutoHide(Texts.Get(IsEndless ? "alert_no_token_upgrade" : "alert_no_coins_upgrade"));
            return;
        }
        if (!Wallet.TryPay(NextPrice, CurrencySpendSource.UpgradeHero)) return;
        hero.level += levels;
        HeroLevel.Write(hero, levels, IsEndless);
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        ReloadHeroData();
        if (mainHeroIngame.OrNull() is not { } onWall) return;
        onWall.ReloadData();
        Pool.Find("VFXPool")?.Take(levelGained, onWall.Node.WorldPosition);

        void Refuse(string term)
        {
            if (!isSilent) Main.ShowAlert("", Texts.Get(term));
        }
    }
}
